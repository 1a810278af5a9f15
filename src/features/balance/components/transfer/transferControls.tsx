// The controls of which forms that move funds between balances are made.
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { type ComponentType, type ReactNode, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { FIELD } from '#/platform/formMarks';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertWarning,
  ButtonRetry,
  CurrencyIcon,
  FieldDropList,
  Icon,
  type ModalProps,
  modalLazy,
  modalPresent,
  motion,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';

/**
 * The picker comes in through a dynamic import, so this module has no static dependency on the
 * deposit feature. `then` hands over the one named export instead of the whole module.
 */
const CurrencySelectModal = modalLazy(() =>
  import('#/features/deposit/components/CurrencySelectModal').then((m) => m.CurrencySelectModal),
);

type Styled = { style?: StyleProp<ViewStyle> };

type TransferSelectProps = Styled & {
  title: string;
  label: string;
  /**
   * Takes away only the chevron; a side without it still reacts to `onPress`.
   */
  hideIcon?: boolean;
  onPress?: () => unknown;
  testID?: string;
};

/** One side of a transfer. */
export function TransferSelect({ hideIcon, label, style, title, ...press }: TransferSelectProps) {
  // `press` is what remains of the props, here `onPress` and `testID`. It is spread after `FIELD`,
  // so the caller's value wins where both have the same name, while `style` is joined to the
  // side's own style and not replaced by it.
  const styles = useStyles(sheet);
  return (
    <Pressable {...FIELD} {...press} style={[styles.side, style]}>
      <View style={styles.sideTexts}>
        <Text color="textHint" variant="body-s">
          {title}
        </Text>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {label}
        </Text>
      </View>
      {!hideIcon && <Icon color="iconSecondary" Icon={ChevronDown} size={20} />}
    </Pressable>
  );
}

/**
 * In milliseconds. Both the transition in the stylesheet and the resting time in `SwapButton` use
 * it; if they differed, a press could be judged by a movement that is already over or still going
 * on.
 */
const TURN_DURATION = 300;

/**
 * Lies over the seam between the two sides. Its icon makes half a turn and back; a press while it
 * moves sends it back.
 */
export function SwapButton({ onPress, style }: Styled & { onPress?: () => void }) {
  const styles = useStyles(sheet);
  const [isTurned, setIsTurned] = useState(false);
  // The time from which the icon stands still. It is a ref because only the next press reads it,
  // so a change needs no render; it begins at 0, so the first press always turns the icon.
  const restsAt = useRef(0);
  // A turned icon goes back on any press. One that isn't turned sets out again only when the last
  // press is at least 300 ms old. With presses at 0, 100 and 200 ms, the first turns it, the
  // second sends it back and the third leaves it on its way back, as it now rests only from 400 ms
  // on.
  const press = () => {
    setIsTurned(!isTurned && Date.now() >= restsAt.current);
    // Every press counts the time anew, also one that left the icon as it was, so after the third
    // press above a new turn can start from 500 ms on.
    restsAt.current = Date.now() + TURN_DURATION;
    // Runs on every press, whatever the icon does: the movement never holds back the swap itself.
    onPress?.();
  };
  // Only the final angle is set here; the transition in `swapIcon` makes the way between the two.
  return (
    <Pressable
      accessibilityLabel={t('transfer.swap')}
      onPress={press}
      style={[styles.swap, style]}
      testID="Transfer/Swap"
    >
      <View style={[styles.swapIcon, { transform: [{ rotate: isTurned ? '180deg' : '0deg' }] }]}>
        <Icon Icon={ArrowUpDown} size={20} />
      </View>
    </Pressable>
  );
}

type CurrencySelectProps = Styled & {
  /**
   * Serves as the shown value, as the key to the icon and as the end of the test id, such as
   * `CurrencySelect-BTC`.
   */
  ticker: string;
  label: string;
  /** Whose amounts the picker shows. */
  balanceType?: BalanceType;
  onSelect?: (ticker: string) => void;
  /**
   * Replaces the default picker. It has to take the same payload and resolve with a ticker, since
   * its result goes to `onSelect` unchecked.
   */
  SelectModal?: ComponentType<ModalProps<{ balance?: BalanceType }, string>>;
  testID?: string;
};

/**
 * A press presents the picker and passes the ticker it resolves with to `onSelect`. Nothing is
 * remembered here: the field shows the new currency only when the caller passes it back as
 * `ticker`.
 */
export function CurrencySelect({
  balanceType,
  onSelect,
  SelectModal = CurrencySelectModal,
  testID = 'CurrencySelect',
  ticker,
  ...field
}: CurrencySelectProps) {
  // While there is no metadata the icon gets no url; the ticker is shown all the same, because it
  // comes from the props.
  const { data: currency } = useCurrencyMeta(ticker);
  return (
    <FieldDropList
      {...field}
      onPress={() => modalPresent(SelectModal, { balance: balanceType }).then(onSelect)}
      size="l"
      testID={`${testID}-${ticker}`}
      value={ticker}
      willNeverError
    >
      <CurrencyIcon url={currency?.image} />
    </FieldDropList>
  );
}

/** Stands under an amount of which nobody knows whether the balance covers it. */
export function BalanceFailedAlert({
  onRetry,
  testID,
}: {
  onRetry: () => unknown;
  testID: string;
}) {
  return (
    <AlertWarning testID={testID}>
      <AlertWarning.Text>{t('balance.failed')}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonRetry Button={AlertWarning.Button} onPress={onRetry} />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}

/** A figure with its name; below it, where both have no room on a line. */
export function InfoView({ name, value }: { name: string; value: ReactNode }) {
  // The automatic left margin keeps the value at the right edge, both beside the name and on a
  // line of its own after wrapping. Its digits are equally wide, so a changing figure doesn't
  // shift.
  const styles = useStyles(sheet);
  return (
    <View style={styles.info}>
      <Text>{name}</Text>
      <Text numberOfLines={1} style={styles.infoValue} variant="h5">
        {value}
      </Text>
    </View>
  );
}

/**
 * In `swap`, the two negative margins together take away TOUCH_AREA_MIN, so of its height only
 * SPACE.xs counts in the layout and the button overlaps both neighbours. `zIndex` keeps it above
 * the side that is drawn after it.
 */
const sheet = Styles.create(({ theme }) => ({
  side: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.l,
  },
  sideTexts: { flex: 1, gap: SPACE.xxs },
  swap: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.bg,
    borderRadius: RADIUS.pill,
    borderWidth: SPACE.xs,
    height: TOUCH_AREA_MIN + SPACE.xs,
    justifyContent: 'center',
    marginVertical: -TOUCH_AREA_MIN / 2,
    width: TOUCH_AREA_MIN + SPACE.xs,
    zIndex: 1,
  },
  swapIcon: motion({
    transitionDuration: `${TURN_DURATION}ms`,
    transitionProperty: 'transform',
    transitionTimingFunction: 'ease-in-out',
  }),
  info: {
    alignItems: 'center',
    alignSelf: 'stretch',
    columnGap: SPACE.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  infoValue: { fontVariant: ['tabular-nums'], marginLeft: 'auto' },
}));
