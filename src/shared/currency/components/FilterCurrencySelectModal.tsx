/*
 * Lets a filter take one currency or all of them. A row of the list resolves with its ticker and
 * the row above with undefined, while closing rejects, so the caller can tell "all currencies"
 * from "nothing chosen".
 */
import Check from 'lucide-react-native/icons/check';
import type { StyleProp, ViewStyle } from 'react-native';
import { CurrencyList } from '#/shared/currency/components/CurrencyModal';
import {
  Icon,
  type ModalProps,
  ModalScreen,
  Pressable,
  type PressableProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * `style` is narrowed to a plain one because it is merged into an array with the row's own.
 */
type FilterCurrencySelectAllProps = Omit<PressableProps, 'style'> & {
  isSelected: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * The caller's props are spread after the role and the checked state and can replace them; the
 * style comes last and is merged.
 */
export function FilterCurrencySelectAll({
  isSelected,
  style,
  ...pressable
}: FilterCurrencySelectAllProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      {...pressable}
      style={[styles.all, style]}
    >
      <Text color="textHead" variant="body-l">
        {t('filter.row.all.tickers')}
      </Text>
      {isSelected && <Icon color="link" Icon={Check} size={20} />}
    </Pressable>
  );
}

/** Takes the present ticker; resolves with the chosen one, or with nothing for all currencies. */
export function FilterCurrencySelectModal({
  onReject,
  onResolve,
  payload: ticker,
}: ModalProps<string | undefined, string | undefined>) {
  // Without a ticker the upper row is checked and the list gets null: its rows can be selected,
  // but none is. Undefined would give them no selected state at all.
  return (
    <ModalScreen onClose={onReject} testID="FilterCurrencySelectModal">
      <ModalScreen.ContentView>
        <ModalScreen.Title>{t('currencySelect.title')}</ModalScreen.Title>
        <FilterCurrencySelectAll
          isSelected={!ticker}
          onPress={() => onResolve(undefined)}
          testID="Currency/all"
        />
        <CurrencyList
          List={ModalScreen.List}
          onCurrencySelect={onResolve}
          selected={ticker ?? null}
          style={{ marginTop: SPACE.m }}
        />
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

const sheet = Styles.create(({ theme }) => ({
  all: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: SPACE.m,
    paddingHorizontal: SPACE.m,
    paddingVertical: SPACE.s,
  },
}));
