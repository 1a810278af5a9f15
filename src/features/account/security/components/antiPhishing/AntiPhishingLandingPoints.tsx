/*
 * Stacks two points that introduce the anti-phishing code, each with an icon, a title and a
 * description. The texts are translated inside the row component, so the list passes only keys.
 */
import MailCheck from 'lucide-react-native/icons/mail-check';
import ShieldAlert from 'lucide-react-native/icons/shield-alert';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Icon, type IconDrawing, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * titleKey and descKey are translation keys and not finished texts.
 */
type AntiPhishingLandingPointProps = { Icon: IconDrawing; titleKey: string; descKey: string };

/**
 * Icon is renamed on the way in so that it doesn't hide the shared Icon, which draws it.
 */
function AntiPhishingLandingPoint({
  Icon: Drawing,
  titleKey,
  descKey,
}: AntiPhishingLandingPointProps) {
  return (
    <View style={{ flexDirection: 'row', gap: SPACE.m }}>
      <Icon color="iconSecondary" Icon={Drawing} />
      <View style={{ flex: 1, gap: SPACE.xs }}>
        <Text color="textHead" variant="body-l">
          {t(titleKey)}
        </Text>
        <Text variant="body-s">{t(descKey)}</Text>
      </View>
    </View>
  );
}

/** What the code is good for. */
export function AntiPhishingLandingPoints({ style }: { style?: StyleProp<ViewStyle> }) {
  // The caller's style comes last, so it can override the gap between the points.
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
