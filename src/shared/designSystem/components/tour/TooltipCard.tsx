/*
 * Draws the card for one step of a tour: name and close button, the text, and a foot with progress
 * and buttons. It holds no state: each button reports a TooltipAction through `onAction`, and the
 * caller decides which step comes next or whether the tour ends. `index` and `count` alone settle
 * which buttons there are, so a tour of one step shows neither progress nor a way back.
 */
import X from 'lucide-react-native/icons/x';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';
import { t } from '#/shared/localization/t';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { ButtonSimple } from '../button/ButtonSimple';
import { useAnnounced } from '../hooks/useAnnounced';
import { Icon } from '../icon/Icon';
import { Pressable } from '../pressable/Pressable';
import { Text } from '../text/Text';
import { TooltipAction } from './TooltipAction';
import type { TooltipColorScheme } from './TooltipColorScheme';
import { tooltipButtonPrimary, tooltipButtonSecondary } from './tooltipButtons';
import { tooltipColors } from './tooltipColors';
import type { TooltipStep } from './tooltipTypes';

type TooltipCardProps = {
  step: TooltipStep;
  /** The place of the step among all, from 0. */
  index: number;
  /**
   * TooltipModal counts all steps with which the tour began, also those whose views have gone
   * since, so the progress can skip a number.
   */
  count: number;
  colorScheme: TooltipColorScheme;
  onAction: (action: TooltipAction) => void;
  /**
   * Comes last in the list of styles, so it wins over the card's own; TooltipModal sets width,
   * left margin and greatest height with it.
   */
  style: StyleProp<ViewStyle>;
};

/** What a tour says about a view, with the ways to go on. */
export function TooltipCard({
  step: { name, text, cta },
  index,
  count,
  colorScheme,
  onAction,
  style,
}: TooltipCardProps) {
  const theme = useTheme();
  const colors = tooltipColors(colorScheme, theme);
  // Of three steps it is the one with index 2. The main button then reports Finish instead of
  // Next; a `cta` changes only its words, not what it reports.
  const isLast = index === count - 1;
  // Name and text are put together in the same form as the label that TooltipModal gives to the
  // window.
  useAnnounced(`${name}. ${text}`);
  return (
    <View style={[styles.card, { backgroundColor: colors.background }, style]} testID="TooltipCard">
      <View style={styles.head}>
        <Text color={colors.textHead} role="heading" style={styles.title} variant="accent-s">
          {name}
        </Text>
        <Pressable
          accessibilityLabel={t('tour.close')}
          isControl
          onPress={() => onAction(TooltipAction.Close)}
          testID="TooltipClose"
        >
          <Icon Icon={X} color={colors.icon} size={20} />
        </Pressable>
      </View>
      <ScrollView style={styles.text}>
        <Text color={colors.text}>{text}</Text>
      </ScrollView>
      <View style={styles.foot}>
        {count > 1 && (
          <Text color={colors.text} style={styles.progress} variant="body-s">
            {t('tour.progress', { step: index + 1, total: count })}
          </Text>
        )}
        {index > 0 && (
          <ButtonSimple
            Button={tooltipButtonSecondary(colorScheme)}
            onPress={() => onAction(TooltipAction.Prev)}
            size="s"
            testID="TooltipPrev"
            text={t('tour.back')}
          />
        )}
        <ButtonSimple
          Button={tooltipButtonPrimary(colorScheme)}
          onPress={() => onAction(isLast ? TooltipAction.Finish : TooltipAction.Next)}
          size="s"
          testID={isLast ? 'TooltipFinish' : 'TooltipNext'}
          text={cta ?? t(isLast ? 'tour.done' : 'tour.next')}
        />
      </View>
    </View>
  );
}

/**
 * The progress takes the free width and so pushes the buttons to the right; where it is missing,
 * `justifyContent` does that. Its digits are equally wide, so a new number doesn't shift it.
 */
const styles = Styles.create({
  card: { borderRadius: 16, gap: 4, padding: 16 },
  head: { alignItems: 'flex-start', flexDirection: 'row', gap: 12 },
  title: { flex: 1 },
  // In a low window it scrolls, and the buttons stay in sight.
  text: { flexGrow: 0 },
  foot: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'flex-end',
    paddingTop: 12,
  },
  progress: { flex: 1, fontVariant: ['tabular-nums'] },
});
