// The dark top of the competition's screen, which reaches under the header.
import { View, type ViewProps } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  Countdown,
  colorWithOpacity,
  motion,
  SPACE,
  Styles,
  Text,
  ThemeProvider,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useStackHeaderHeight } from '#/shared/navigation/components/stack/StackHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { BOT_COMPETITION_OVERVIEW_PATH } from '../core/botCompetitionRules';
import { BotCompetitionHeroLayer } from './competitionArt';

/**
 * Takes the dark theme whatever the app's own is, because the button stands over the dark hero.
 */
export function BotCompetitionHeaderButton() {
  const navigation = useNavigation();
  const urlOrPath = BOT_COMPETITION_OVERVIEW_PATH;
  return (
    <ThemeProvider value="dark">
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('MarketingWebView', { urlOrPath })}
        testID="BotCompetitionOverview"
      />
    </ThemeProvider>
  );
}

/** Keeps the header's light buttons readable over what scrolls beneath them. */
export function BotCompetitionHeaderBackground({ isVisible }: { isVisible: boolean }) {
  const styles = useStyles(sheet);
  const height = useStackHeaderHeight();
  // The view stays mounted and only its opacity changes, so the transition can run both when it
  // appears and when it goes. Its height is the header's own, so it covers nothing below.
  return <View style={[styles.top, styles.backdrop, { height, opacity: isVisible ? 1 : 0 }]} />;
}

/**
 * The height goes up to the parent because the background is a separate component, which needs it
 * as a prop.
 */
type HeroProps = Pick<ViewProps, 'children'> & { onHeightChange: (height: number) => void };

export function BotCompetitionHero({ children, onHeightChange }: HeroProps) {
  const styles = useStyles(sheet);
  // The hero begins under the header, so its content is pushed down by the header's height and a
  // small gap. The padding counts in the height that onLayout reports.
  const paddingTop = useStackHeaderHeight() + SPACE.s;
  return (
    <ThemeProvider value="dark">
      <View
        onLayout={({ nativeEvent }) => onHeightChange(nativeEvent.layout.height)}
        style={[styles.hero, { paddingTop }]}
      >
        {children}
      </View>
    </ThemeProvider>
  );
}

/** Its mirrored half shows behind the round corners of what follows the hero. */
export function BotCompetitionHeroBackground({ height }: { height: number }) {
  const styles = useStyles(sheet);
  // The flipped layer follows the first one, so the two meet in the same edge and no seam shows.
  // With a height of 300 the drawing covers 0 to 300 and its mirror image 300 to 600.
  return (
    <View style={styles.top}>
      <BotCompetitionHeroLayer style={{ height }} />
      <BotCompetitionHeroLayer style={{ height, transform: [{ scaleY: -1 }] }} />
    </View>
  );
}

/**
 * The range has to use a plain hyphen with a space on both sides. In '1 May - 9 May' the first
 * replacement makes each space unbreakable except the one before the hyphen, and the second gives
 * back the one after it. '1 May' and '9 May' then hold together, and the line can break only next
 * to the hyphen.
 */
export function BotCompetitionHeaderInfo({
  duration,
  minVolume,
}: {
  duration: string;
  minVolume: string;
}) {
  const styles = useStyles(sheet);
  // A range that needs two lines breaks at its dash, not inside a date.
  const dates = duration.replace(/ (?!-)/g, '\u00a0').replace('-\u00a0', '- ');
  // A plain function that returns elements, not a component: a component defined here would be a
  // new type on each render, and its views would be mounted again.
  const column = (label: string, value: string) => (
    <View style={styles.column}>
      <Text variant="body-s">{label}</Text>
      <Text variant="accent-s">{value}</Text>
    </View>
  );
  return (
    <View style={styles.columns}>
      {column(t('botCompetition.screen.minVolume'), minVolume)}
      {column(t('botCompetition.screen.duration'), dates)}
    </View>
  );
}

type CountdownProps = { isInHero: boolean; timestamp: number; title: string };

/**
 * Sets no theme itself: isInHero only moves the boxes one layer up, and the colours follow the
 * theme around it.
 */
export function BotCompetitionCountdown({ isInHero, timestamp, title }: CountdownProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.countdown} testID="BotCompetitionCountdown">
      <Text>{title}</Text>
      <Countdown
        backgroundColor={isInHero ? 'bgLayer2' : 'bgLayer1'}
        isSecondsAlwaysVisible
        size="l"
        timestamp={timestamp}
      />
    </View>
  );
}

/**
 * The side insets pad the hero's content only. The background is drawn apart from it and still
 * reaches both edges of the screen.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  top: { left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
  backdrop: {
    backgroundColor: colorWithOpacity(theme.color.accentBlack, 0.85),
    ...motion({
      transitionDuration: '200ms',
      transitionProperty: 'opacity',
      transitionTimingFunction: 'ease-out',
    }),
  },
  hero: {
    gap: SPACE.l,
    paddingBottom: SPACE.l,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
  columns: { flexDirection: 'row', gap: SPACE.s },
  column: { flex: 1, gap: SPACE.xxs },
  countdown: { alignItems: 'flex-start', gap: SPACE.s },
}));
