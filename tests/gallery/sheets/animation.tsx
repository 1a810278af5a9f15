/*
 * Shows two animations in tall boxes, aligned to the bottom centre, and one of them again in a box
 * of 40 by 40 without an alignment, so that both scales can be compared.
 */
import { View } from 'react-native';
import { AnimationRive } from '#/shared/designSystem/components/animation/AnimationRive';

export default function Sheet() {
  return (
    <View style={{ gap: 16, padding: 16 }}>
      {(['quick_transfer_shake_send', 'quick_transfer_shake'] as const).map((name) => (
        <View key={name} style={{ height: 343, borderRadius: 24, backgroundColor: '#35357f' }}>
          <AnimationRive alignment="bottomCenter" resourceName={name} />
        </View>
      ))}
      <View style={{ width: 40, height: 40, backgroundColor: '#35357f' }}>
        <AnimationRive resourceName="quick_transfer_shake" />
      </View>
    </View>
  );
}
