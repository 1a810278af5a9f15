import MailCheck from 'lucide-react-native/icons/mail-check';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SPACE } from '#/shared/designSystem';
import { AntiPhishingLandingPoint } from './AntiPhishingLandingPoint';

/** What the code is good for. */
export function AntiPhishingLandingPoints({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[{ gap: SPACE.l }, style]}>
      <AntiPhishingLandingPoint
        descKey="antiPhishing.landing.point1.desc"
        Icon={MailCheck}
        titleKey="antiPhishing.landing.point1.title"
      />
      <AntiPhishingLandingPoint
        descKey="antiPhishing.landing.point2.desc"
        Icon={ShieldAlert}
        titleKey="antiPhishing.landing.point2.title"
      />
    </View>
  );
}
