/*
 * Draws one red line with React Native's own `Text`, which needs no provider around it.
 */
import { Text } from 'react-native';

export default function Sheet() {
  return <Text style={{ color: 'red' }}>Hello again</Text>;
}
