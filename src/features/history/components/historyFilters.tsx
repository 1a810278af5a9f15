// The chips above a list of past things. The list owns their values.
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import {
  Icon,
  Modal,
  ModalScreen,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { DateRangeSelectModal } from '#/shared/time/DateRangeSelectModal';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';

type HistoryFilterProps = ViewProps & {
  /** Names the filter. */
  title: string;
  /** The current choice. */
  label: string;
  isActive: boolean;
  canClear?: boolean;
  onPress: () => unknown;
  onClearPress?: () => void;
};

export function HistoryFilter(props: HistoryFilterProps) {
  const { canClear, isActive, label, onClearPress, onPress, style, title, ...view } = props;
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const isClearable = isActive && canClear;
  const color = isActive ? 'accentWhite' : 'textHead';
  return (
    <View {...view} style={[styles.chip, isActive && styles.chipActive, style]}>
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

type HistoryFilterDateProps = { date?: DateRange; onDateSelect: (date?: DateRange) => void };

export function HistoryFilterDate({ date, onDateSelect }: HistoryFilterDateProps) {
  const { t } = useTranslation();
  return (
    <HistoryFilter
      canClear
      isActive={!!date}
      label={date ? dateRangeFormat(date) : t('filter.row.all.dates')}
      onClearPress={() => onDateSelect()}
      onPress={() => modalPresent(DateRangeSelectModal, { value: date }).then(onDateSelect, noop)}
      testID="HistoryFilterDate"
      title={t('history.type.date')}
    />
  );
}

type HistoryFilterModalProps = {
  title: string;
  fullscreen?: boolean;
  onClose: () => void;
  /** The options. */
  children: ReactNode;
};

export function HistoryFilterModal({
  children,
  fullscreen,
  onClose,
  title,
}: HistoryFilterModalProps) {
  const Frame = fullscreen ? ModalScreen : Modal;
  return (
    <Frame onClose={onClose} testID="HistoryFilterModal">
      <Frame.Content>
        <Frame.Title>{title}</Frame.Title>
        <View role="radiogroup" style={{ gap: SPACE.xs, marginTop: SPACE.s }}>
          {children}
        </View>
      </Frame.Content>
      <Frame.ButtonContainer>
        <Frame.ButtonClose />
      </Frame.ButtonContainer>
    </Frame>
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
  chipActive: { backgroundColor: theme.color.accentBlue, borderColor: theme.color.accentBlue },
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, paddingLeft: SPACE.m },
  clear: { justifyContent: 'center', paddingLeft: SPACE.s },
  end: { paddingRight: SPACE.m },
}));
