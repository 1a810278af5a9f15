import { View } from 'react-native';

/** Keeps the room of rows that the book doesn't have. */
export function DepthPlaceholder({ parts, perRow }: { parts: number; perRow: number }) {
  return parts > 0 ? <View style={{ height: parts * perRow }} /> : null;
}
