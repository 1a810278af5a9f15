/*
 * Draws one history filter and the container that holds several. `HistoryFilterContext` picks the
 * look for both, so a filter needs no prop for its place: full-width lines under each other in a
 * report, otherwise chips in a row that scrolls sideways, smaller in lite. Neither part stores the
 * choice; presses go to the caller's handlers, and `isActive` and `label` come back as props.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import X from 'lucide-react-native/icons/x';
import { type ReactNode, use } from 'react';
import { ScrollView, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { Icon, Pressable, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { HistoryFilterContext } from '../core/historyFilterContext';

export type HistoryFilterProps = ViewProps & {
  /** Names the filter. */
  title: string;
  /** The current choice. */
  label: string;
  /**
   * Colours the chip, and together with `canClear` swaps the chevron for a clear button.
   */
  isActive: boolean;
  /**
   * When absent, an active filter can still be changed but offers no way to clear it.
   */
  canClear?: boolean;
  onPress: () => unknown;
  onClearPress?: () => void;
};

export function HistoryFilter(props: HistoryFilterProps) {
  // `style` is taken out so that it can be merged after the built-in styles; the rest, such as
  // `testID`, goes to the outer view.
  const { canClear, isActive, label, onClearPress, onPress, style, title, ...view } = props;
  const styles = useStyles(sheet);
  const context = use(HistoryFilterContext);
  // Exactly one of the two icons shows: the cross when this holds, the chevron otherwise. The
  // cross has a pressable of its own beside the label's, so clearing doesn't also call `onPress`.
  const isClearable = isActive && canClear;
  if (context === 'report') {
    return (
      <View {...view} style={[styles.line, style]}>
        <Pressable
          accessibilityLabel={`${title}: ${label}`}
          onPress={onPress}
          style={styles.lineLabel}
        >
          <Text style={styles.lineTitle}>{title}</Text>
          <Text color="textHead" numberOfLines={1} style={styles.lineText}>
            {label}
          </Text>
          {!isClearable && <Icon Icon={ChevronDown} size={16} />}
        </Pressable>
        {isClearable && (
          <Pressable
            accessibilityLabel={t('filter.clear')}
            onPress={onClearPress}
            style={styles.lineClear}
            testID="HistoryFilterClear"
          >
            <Icon Icon={X} size={16} />
          </Pressable>
        )}
      </View>
    );
  }
  const color = isActive ? 'accentWhite' : 'textHead';
  // Later styles win, so an active lite chip keeps the height of 24 from `chipLite` but takes its
  // colours from `chipActive`. `styles.end` goes to whichever pressable comes last, which keeps
  // the right padding inside the touch area and applies it once.
  return (
    <View
      {...view}
      style={[
        styles.chip,
        context === 'lite' && styles.chipLite,
        isActive && styles.chipActive,
        style,
      ]}
    >
      <Pressable
        accessibilityLabel={title ? `${title}: ${label}` : label}
        onPress={onPress}
        style={[styles.label, !isClearable && styles.end]}
      >
        <Text color={color} numberOfLines={1}>
          {label}
        </Text>
        {!isClearable && <Icon color={color} Icon={ChevronDown} size={16} />}
      </Pressable>
      {isClearable && (
        <Pressable
          accessibilityLabel={t('filter.clear')}
          onPress={onClearPress}
          style={[styles.clear, styles.end]}
          testID="HistoryFilterClear"
        >
          <Icon color={color} Icon={X} size={16} />
        </Pressable>
      )}
    </View>
  );
}

type HistoryFilterContainerProps = { children: ReactNode; contentStyle?: StyleProp<ViewStyle> };

export function HistoryFilterContainer({ children, contentStyle }: HistoryFilterContainerProps) {
  const isInReport = use(HistoryFilterContext) === 'report';
  // The report stacks its filters, and `contentStyle` has no effect there.
  if (isInReport) return <View style={{ gap: SPACE.s }}>{children}</View>;
  // A ScrollView grows by default; with both flex values at 0 the row keeps the height of its
  // chips instead of taking free space from the list below.
  return (
    <ScrollView
      contentContainerStyle={[{ gap: SPACE.s }, contentStyle]}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0, flexShrink: 0 }}
    >
      {children}
    </ScrollView>
  );
}

const sheet = Styles.create(({ theme }) => ({
  chip: {
    backgroundColor: theme.color.textHeadInvert,
    borderColor: theme.color.iconSecondary,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    flexDirection: 'row',
    height: 36,
  },
  chipLite: { backgroundColor: theme.color.bgLayer2, borderColor: theme.color.border, height: 24 },
  chipActive: { backgroundColor: theme.color.accentBlue, borderColor: theme.color.accentBlue },
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, paddingLeft: SPACE.m },
  clear: { justifyContent: 'center', paddingLeft: SPACE.s },
  end: { paddingRight: SPACE.m },
  line: {
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    minHeight: 48,
  },
  lineLabel: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: SPACE.s,
    paddingHorizontal: SPACE.m,
  },
  lineTitle: { flex: 1 },
  lineText: { flexShrink: 1, textAlign: 'right' },
  lineClear: { justifyContent: 'center', paddingHorizontal: SPACE.m },
}));
