/*
 * Holds the visual pieces that several screens can share: panels, figures, loading bones, labelled
 * rows and the open end of a paged list. They keep no state of their own and take their look from
 * one themed sheet at the end. For a paged list, one helper draws the loader or retry button and
 * the other gives the callback for loading on scroll; both read the same query flags, so that
 * after a failure only the button asks again. The balance and reinvest rows share a layout in
 * which the title takes the free width.
 */
import Info from 'lucide-react-native/icons/info';
import Plus from 'lucide-react-native/icons/plus';
import { type ReactNode, useRef } from 'react';
import { View, type ViewProps, type ViewStyle } from 'react-native';
import { ConvertTopUpSource } from '#/features/convert/core/ConvertTopUpSource';
import { useTopUpMethodModal } from '#/features/topUp/utils/useTopUpMethodModal';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BaseBone,
  ButtonIcon,
  ButtonPlainLink,
  ButtonRetry,
  Icon,
  Loader,
  PopoverPlacement,
  Pressable,
  popoverPresent,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  type TextVariant,
  type ThemeColorName,
  Toggle,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { cognaraAmountParts } from '../utils/cognaraFormat';

/**
 * The caller's style comes last in the array, so it overrides single panel values, while the
 * remaining props go straight to the View.
 */
export function CognaraPanel({ style, ...props }: ViewProps) {
  return <View {...props} style={[useCognaraPanelStyle(), style]} />;
}

/**
 * Gives the same look to an element that can't be wrapped in a `CognaraPanel`, such as a pressable
 * one.
 */
export function useCognaraPanelStyle(): ViewStyle {
  return useStyles(sheet).panel;
}

export function CognaraDivider() {
  return <View style={useStyles(sheet).divider} />;
}

/** Figures side by side. */
export function CognaraFigures({ children }: { children: ReactNode }) {
  return <View style={useStyles(sheet).figures}>{children}</View>;
}

type CognaraFigureProps = { title: string; value: string; color?: ThemeColorName };

/**
 * Figures in one row share its width equally through `flex: 1`. Both texts keep to one line, so a
 * long value is cut short instead of making the row taller.
 */
export function CognaraFigure({ color, title, value }: CognaraFigureProps) {
  return (
    <View style={useStyles(sheet).figure}>
      <Text color="textHint" numberOfLines={1} variant="body-s">
        {title}
      </Text>
      <Text color={color} numberOfLines={1} variant="h5">
        {value}
      </Text>
    </View>
  );
}

/**
 * Draws `count` equal blocks while content loads: a count of 3 and a height of 80 give three
 * blocks, each 80 high, with the sheet's small gap between them.
 */
export function CognaraBones({ count, height }: { count: number; height: number }) {
  const { bones } = useStyles(sheet);
  return (
    <Skeleton style={bones}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bones are all alike
        <BaseBone key={index} style={{ borderRadius: RADIUS.l, height }} />
      ))}
    </Skeleton>
  );
}

export function CognaraListSeparator() {
  return <View style={{ height: SPACE.s }} />;
}

/**
 * The few fields of an infinite query that the paging helpers read, so a query over any kind of
 * item can be passed.
 */
type Paged = {
  hasNextPage: boolean;
  isFetchNextPageError: boolean;
  isFetchingNextPage: boolean;
  fetchNextPage: () => unknown;
};

/** At the open end of a list: the next page is on its way, or has failed. */
export function CognaraNextPage({ list }: { list: Paged }) {
  const { nextPage } = useStyles(sheet);
  if (!list.hasNextPage) return null;
  // The retry button needs both conditions: once a retry is running, the loader takes its place
  // even if the error flag is still set.
  return (
    <View style={nextPage}>
      {list.isFetchNextPageError && !list.isFetchingNextPage ? (
        <ButtonRetry onPress={() => list.fetchNextPage()} />
      ) : (
        <Loader size={20} />
      )}
    </View>
  );
}

/** What to call when a list's end comes near; nothing while there is no page to ask for. */
export function cognaraNextPageOf(list: Paged & { isFetching: boolean }) {
  // A failed page yields undefined, otherwise a list resting at its end could repeat the failing
  // request again and again; `CognaraNextPage` offers the retry instead. `isFetching` is checked
  // rather than `isFetchingNextPage`, so that other fetches of the list hold the next page back
  // too.
  return list.hasNextPage && !list.isFetching && !list.isFetchNextPageError
    ? () => void list.fetchNextPage()
    : undefined;
}

/**
 * Fixes the currency and the source, and returns just the function that opens the modal.
 * `entryPoint` is left for the caller to tell its screens apart.
 */
export function useCognaraTopUp(entryPoint: string): () => void {
  return useTopUpMethodModal(CURRENCY_STABLE, { entryPoint, source: ConvertTopUpSource.Cognara })
    .openTopUpMethodModal;
}

type CognaraMainBalanceProps = { onTopUp: () => void; testID?: string };

export function CognaraMainBalance({
  onTopUp,
  testID = 'CognaraStrategyPreviewTopUp',
}: CognaraMainBalanceProps) {
  const styles = useStyles(sheet);
  // The whole part and the fraction are coloured differently, so they come separately. With whole
  // 12 and fraction 50 the row reads 12.50 and the currency; with an empty fraction the dot is
  // dropped as well, leaving 12 and the currency.
  const { fraction, whole } = cognaraAmountParts(useBalanceSpendable(CURRENCY_STABLE).data);
  return (
    <View style={styles.row}>
      <Text style={styles.rowTitle}>{t('cognara.preview.mainBalance')}</Text>
      <Text color="textHead">
        <OwnAmount>
          {whole}
          <Text color="textHint">{`${fraction ? `.${fraction}` : ''} ${CURRENCY_STABLE}`}</Text>
        </OwnAmount>
      </Text>
      <ButtonIcon
        accessibilityLabel={t('cognara.settings.topUp')}
        Button={ButtonPlainLink}
        hitSlop={12}
        Icon={Plus}
        onPress={onTopUp}
        size="s"
        testID={testID}
      />
    </View>
  );
}

/**
 * Its background must stay the same colour as the `arrowColor` passed to `popoverPresent`, or the
 * arrow would stand out from the box.
 */
function CognaraInfoPopover({ text }: { text: string }) {
  return (
    <View style={useStyles(sheet).popover}>
      <Text color="textHeadInvert" variant="body-s">
        {text}
      </Text>
    </View>
  );
}

type CognaraInfoLabelProps = {
  title: string;
  info: string;
  /**
   * When left out, a label is built from the title, so that the icon button still has a name for
   * screen readers.
   */
  accessibilityLabel?: string;
  testID: string;
  variant?: TextVariant;
};

export function CognaraInfoLabel({
  accessibilityLabel,
  info,
  testID,
  title,
  variant = 'body',
}: CognaraInfoLabelProps) {
  // Attached to the icon's Pressable rather than to the whole row, so the popover opens from the
  // icon.
  const anchor = useRef<View>(null);
  const explain = () =>
    popoverPresent(
      CognaraInfoPopover,
      { text: info },
      {
        arrowColor: 'accentBlackInvert',
        from: anchor,
        isBackdropFaded: false,
        placement: PopoverPlacement.Auto,
      },
    );
  // The icon is small, so `hitSlop` adds 12 points on each side: a 12-point icon takes touches
  // over 36 points, and the 16-point one beside an `h4` title over 40.
  return (
    <View style={useStyles(sheet).label}>
      <Text color="textHead" variant={variant}>
        {title}
      </Text>
      <Pressable
        accessibilityLabel={accessibilityLabel ?? t('cognara.preview.about', { title })}
        accessibilityRole="button"
        hitSlop={12}
        onPress={explain}
        ref={anchor}
        testID={testID}
      >
        <Icon color="iconSecondary" Icon={Info} size={variant === 'h4' ? 16 : 12} />
      </Pressable>
    </View>
  );
}

/**
 * The caller owns the value: the switch shows `value` and reports a press through `onValueChange`,
 * without keeping a copy.
 */
type CognaraReinvestSwitchProps = {
  loading?: boolean;
  onValueChange: (isOn: boolean) => void;
  value: boolean;
};

/**
 * The props are spread before the fixed ones, so the label, size and test ID here take precedence.
 * The same title serves as visible text and as the toggle's accessibility label.
 */
export function CognaraReinvestSwitch(toggle: CognaraReinvestSwitchProps) {
  const styles = useStyles(sheet);
  const title = t('cognara.preview.reinvest.title');
  return (
    <View style={styles.row}>
      <View style={styles.rowTitle}>
        <CognaraInfoLabel
          info={t('cognara.preview.reinvest.info')}
          testID="CognaraReinvestInfo"
          title={title}
        />
      </View>
      <Toggle {...toggle} accessibilityLabel={title} size="l" testID="CognaraReinvest" />
    </View>
  );
}

/**
 * `nextPage` has a fixed height, so swapping the loader for the retry button doesn't shift the
 * list. `rowTitle` takes the spare width and thereby pushes the control after it to the row's end.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  panel: {
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
  },
  divider: { backgroundColor: color.border, height: 1 },
  figures: { flexDirection: 'row', gap: SPACE.m },
  figure: { flex: 1, gap: SPACE.xxs },
  bones: { gap: SPACE.s },
  nextPage: { alignItems: 'center', height: 56, justifyContent: 'center' },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
  rowTitle: { flex: 1 },
  label: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', gap: SPACE.xs },
  popover: {
    backgroundColor: color.accentBlackInvert,
    borderRadius: RADIUS.m,
    maxWidth: 240,
    padding: SPACE.m,
  },
}));
