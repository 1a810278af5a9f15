/*
 * Draws a translucent pill that hands over to the choice of app mode when pressed, and draws
 * nothing where that choice isn't offered.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import type { StyleProp, ViewStyle } from 'react-native';
import {
  liteAppModeChoose,
  useLiteAppModeIsOffered,
} from '#/features/lite/utils/appMode/liteAppModeChoose';
import { colorRaw, Icon, Pressable, RADIUS, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Leads to the simple presentation of the app, where the user may choose one. */
export function HomeHeaderAppModeSwitch({ style }: { style?: StyleProp<ViewStyle> }) {
  // The offer is read through a hook, so this check has to run on each render, before anything is
  // returned.
  if (!useLiteAppModeIsOffered()) return null;
  return (
    <Pressable
      isControl
      onPress={liteAppModeChoose}
      style={[styles.pill, style]}
      testID="AppModeSwitch"
    >
      <Text color="accentWhite" font="InterMedium" numberOfLines={1} style={styles.text}>
        {t('home.appModeSwitch')}
      </Text>
      <Icon color="accentWhite" Icon={ChevronDown} size={16} />
    </Pressable>
  );
}

/**
 * Opacity runs from 0 to 1. At 0.1 for the fill and 0.2 for the border, what lies behind the pill
 * shows through.
 */
const white = (opacity: number) => colorRaw(255, 255, 255, opacity);

const styles = Styles.create({
  pill: {
    alignItems: 'center',
    backgroundColor: white(0.1),
    borderColor: white(0.2),
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.xxs,
    paddingHorizontal: SPACE.m,
    paddingVertical: 6,
  },
  text: { flexShrink: 1 },
});
