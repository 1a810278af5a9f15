/*
 * Provides two screens for arranging the widgets of the card dashboard: a sortable list with a pin
 * switch on each row, and a details screen with a preview, a pin button and, for transactions, a
 * choice of how many to show. Both read the list from `cryptoCardStore` through `useWidgets`, so a
 * change made on one shows on the other. Dragging and the choice of a count hand a new list to
 * `widgetsStore`, while pinning goes through `cryptoCardWidgetPin`. A row opens the details by
 * `type`, which is also how the widget is found there.
 */
import ChartPie from 'lucide-react-native/icons/chart-pie';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import Repeat from 'lucide-react-native/icons/repeat';
import Wallet from 'lucide-react-native/icons/wallet';
import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { LeverageSlider } from '#/features/trade/components/leverage/LeverageSlider';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  type IconDrawing,
  IconFramed,
  Pressable,
  ScreenStateNotFound,
  SortableRows,
  SPACE,
  Styles,
  Text,
  Toggle,
  useStore,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import {
  CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT,
  CryptoCardDashboardWidgetType as Type,
} from '../core/cryptoCardConstants';
import {
  type CryptoCardDashboardWidget,
  cryptoCardStore,
  cryptoCardStoreActions,
} from '../core/cryptoCardStore';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage } from '../dashboard/CryptoCardPage';
import { cryptoCardGetWidgetComponent } from './CryptoCardDashboardWidgets';
import { cryptoCardWidgetPin, cryptoCardWidgetsWith } from './widgetList';

/**
 * Told to the sortable list as the height of a row, so it has to change together with the content
 * of `WidgetRow`.
 */
const ROW_HEIGHT = 68;
/**
 * The strings '1' to '10': the index starts at 0, hence the `+ 1`. They are strings because the
 * slider's `value` is one too.
 */
const TRANSACTION_COUNTS = Array.from({ length: 10 }, (_, index) => String(index + 1));

/**
 * Doubles as the filter of the widgets screen: a type without an icon here gets no row there.
 */
const ICONS: Partial<Record<Type, IconDrawing>> = {
  [Type.AutoInvest]: Repeat,
  [Type.SpendAnalytics]: ChartPie,
  [Type.TotalWealth]: Wallet,
  [Type.Transactions]: ReceiptText,
};

/**
 * Subscribes the calling component to the list, so a pin or a new order stored elsewhere renders
 * it again.
 */
function useWidgets(): CryptoCardDashboardWidget[] {
  return useStore(cryptoCardStore, (state) => state.dashboardWidgets);
}

function widgetsStore(widgets: CryptoCardDashboardWidget[]): void {
  cryptoCardStoreActions().setDashboardWidgets(widgets);
}

export function CryptoCardWidgetsScreen() {
  // The filter runs outside the store's selector, which so keeps returning the stored array
  // itself. A selector that filtered would give a new array on each run, even when nothing has
  // changed.
  const widgets = useWidgets().filter(({ type }) => ICONS[type]);
  return (
    <CryptoCardGate>
      {() => (
        <CryptoCardPage text={t('cryptoCard.widgets.text')} title={t('cryptoCard.widgets.title')}>
          <CryptoCardSettingsGroup style={styles.group}>
            <SortableRows
              itemKey={({ type }) => type}
              items={widgets}
              onDragEnd={({ data }) => widgetsStore(data)}
              renderRow={(widget) => <WidgetRow {...widget} />}
              rowHeight={ROW_HEIGHT}
            />
          </CryptoCardSettingsGroup>
        </CryptoCardPage>
      )}
    </CryptoCardGate>
  );
}

/**
 * The switch sits beside the pressable part and not within it, so that flipping it doesn't also
 * open the details. It has no visible label of its own, hence the widget's title as its
 * accessibility label.
 */
function WidgetRow({ enabled, type }: CryptoCardDashboardWidget) {
  const navigation = useNavigation();
  const title = t(`cryptoCard.widgets.type.${type}.title`);
  return (
    <View style={[styles.row, styles.apart]} testID={`Widget/${type}`}>
      <Pressable
        accessibilityRole="button"
        onPress={() => navigation.navigate('CryptoCardWidgetDetails', { type })}
        style={[styles.row, styles.grow]}
      >
        <IconFramed color="accentBlue" Icon={ICONS[type] ?? Wallet} size={20} />
        <View style={styles.grow}>
          <Text color="textHead" font="InterMedium" variant="body-l">
            {title}
          </Text>
          <Text variant="body-s">{t(`cryptoCard.widgets.type.${type}.text`)}</Text>
        </View>
      </Pressable>
      <Toggle
        accessibilityLabel={title}
        onValueChange={(value) => cryptoCardWidgetPin(type, value)}
        value={enabled}
      />
    </View>
  );
}

export function CryptoCardWidgetDetailsScreen() {
  const { type } = useRoute<'CryptoCardWidgetDetails'>().params;
  // Looked up on each render, so after a press on the pin button both the button and the preview's
  // `isPinned` follow the store.
  const widget = useWidgets().find((each) => each.type === type);
  const Component = widget && cryptoCardGetWidgetComponent(widget)?.Component;
  // Two misses end here alike: a `type` from the route that the stored list lacks, and a widget
  // for which no component is found.
  if (!widget || !Component) {
    return <ScreenStateNotFound title={t('cryptoCard.widgets.notFound')} />;
  }
  // In the preview `settings` are spread before `isPinned`, so no setting can override the pinned
  // state that is shown.
  const { enabled, settings } = widget;
  return (
    <CryptoCardGate>
      {() => (
        <CryptoCardPage
          buttons={
            <ButtonSimple
              Button={enabled ? ButtonSecondary : ButtonPrimary}
              onPress={() => cryptoCardWidgetPin(type, !enabled)}
              testID="PinToggle"
              text={t(`cryptoCard.widgets.${enabled ? 'unpin' : 'pin'}`)}
            />
          }
          text={t(`cryptoCard.widgets.type.${type}.text`)}
          title={t(`cryptoCard.widgets.type.${type}.title`)}
        >
          {type === Type.Transactions && (
            <CryptoCardTransactionsWidgetSelect onChange={widgetsStore} />
          )}
          <View style={styles.preview}>
            <Component {...settings} isPinned={enabled} />
          </View>
        </CryptoCardPage>
      )}
    </CryptoCardGate>
  );
}

type SelectProps = Pick<ViewProps, 'style'> & {
  /** Told the whole new list; storing it is the caller's task. */
  onChange: (widgets: CryptoCardDashboardWidget[]) => void;
};

function CryptoCardTransactionsWidgetSelect({ onChange, style }: SelectProps) {
  const widgets = useWidgets();
  const stored = widgets.find(({ type }) => type === Type.Transactions)?.settings
    ?.transactionsToShow;
  // The stored count is only the starting value, as `useState` ignores its argument after the
  // first render. From then on `choice` leads and the store follows. Without a stored count the
  // common limit is used.
  const [choice, setChoice] = useState(String(stored ?? CRYPTO_CARD_DASHBOARD_TRANSACTION_LIMIT));
  // There is no submit step: each pick is passed on at once. Picking '3' sets `choice` to '3' and
  // gives `onChange` a list in which the transactions entry has `transactionsToShow: 3` as a
  // number, with its `enabled` untouched.
  const choose = (value: string) => {
    setChoice(value);
    const settings = { transactionsToShow: Number(value) };
    onChange(cryptoCardWidgetsWith(widgets, Type.Transactions, { settings }));
  };
  const label = t('cryptoCard.widgets.transactionsToShow');
  return (
    <View style={[styles.select, style]}>
      <Text variant="h5">{label}</Text>
      <LeverageSlider
        accessibilityLabel={label}
        onChange={choose}
        suffix=""
        value={choice}
        values={TRANSACTION_COUNTS}
      />
    </View>
  );
}

/**
 * With 'box-only' the `preview` view can receive touches but its children can't, so pressing a
 * title or a button inside the previewed widget does nothing.
 */
const styles = Styles.create({
  group: { paddingHorizontal: SPACE.xs },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  apart: { paddingVertical: SPACE.s },
  grow: { flex: 1 },
  preview: { pointerEvents: 'box-only' },
  select: { gap: SPACE.s },
});
