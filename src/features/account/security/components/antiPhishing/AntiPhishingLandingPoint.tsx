/*
 * Draws one selling point: an icon beside a title and a smaller description, both given as
 * translation keys.
 */
import { View } from 'react-native';
import { Icon, type IconDrawing, SPACE, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

type AntiPhishingLandingPointProps = { Icon: IconDrawing; titleKey: string; descKey: string };

/**
 * The Icon prop is renamed to Drawing, because the shared Icon component that renders it has the
 * same name.
 */
export function AntiPhishingLandingPoint({
  Icon: Drawing,
  titleKey,
  descKey,
}: AntiPhishingLandingPointProps) {
  const { t } = useTranslation();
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
