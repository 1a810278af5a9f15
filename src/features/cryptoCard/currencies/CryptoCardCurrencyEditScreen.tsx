/*
 * Lets the user choose which currencies pay for the card and in what order. The gate supplies the
 * account, the query its currency list, and only then is the form mounted on that list. The form
 * holds two values, the active tickers and the order of all tickers, which change independently
 * and are joined on submit. Saving sends the joined list and then leaves the screen.
 */
import Info from 'lucide-react-native/icons/info';
import type { ReactNode } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Checkbox,
  FormSubmitButton,
  Icon,
  ModalClosedError,
  modalPresent,
  Pressable,
  SortableRows,
  SPACE,
  Text,
  toastErrorShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import {
  type CryptoCardCurrency,
  cryptoCardCurrencyListQuery,
  cryptoCardCurrencyUpdateMutation,
} from '../core/api/cryptoCardCurrencies';
import { cryptoCardCaptureAssetsUpdate, cryptoCardCaptureOutcome } from '../core/cryptoCardCapture';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardCurrencyCell, CURRENCY_ROW_HEIGHT } from './currencyCells';
import { cryptoCardCurrenciesActive } from './useCryptoCardCurrencies';

export function CryptoCardCurrencyEditScreen() {
  return (
    <CryptoCardGate>{({ accountId }) => <CurrencyEdit accountId={accountId} />}</CryptoCardGate>
  );
}

/**
 * Sends the full list in paying order, not just what changed. The mutation's outcome is reported
 * along with the tickers, and the returned promise is what the submit waits for.
 */
function currenciesSave(accountId: string, currencies: string[]) {
  return cryptoCardCaptureOutcome(
    mutationExecute(cryptoCardCurrencyUpdateMutation(), { accountId, currencies }),
    (outcome) => cryptoCardCaptureAssetsUpdate({ ...outcome, selectedTickers: currencies }),
  );
}

/**
 * The form needs a record to start from, so it is mounted only once there is data. Data is tested
 * before failure: a refresh that fails later does not take the form away.
 */
function CurrencyEdit({ accountId }: { accountId: string }) {
  const query = useQuery(cryptoCardCurrencyListQuery({ accountId }));
  return query.data ? (
    <CurrencyForm accountId={accountId} list={query.data} />
  ) : (
    <CurrencyPage>
      <CryptoCardPageWaiting failed={t('cryptoCard.currencySettings.failed')} queries={[query]} />
    </CurrencyPage>
  );
}

/**
 * Gives the waiting state and the form the same frame. The text and title come after the spread,
 * so the props cannot replace them.
 */
function CurrencyPage(props: { buttons?: ReactNode; children: ReactNode }) {
  return (
    <CryptoCardPage
      {...props}
      text={t('cryptoCard.currencySettings.editText')}
      title={t('cryptoCard.currencySettings.editTitle')}
    />
  );
}

function CurrencyForm({ accountId, list }: { accountId: string; list: CryptoCardCurrency[] }) {
  const navigation = useNavigation();
  // The same query that the parent reads, made again so that `recordRead` can find the record
  // behind the form.
  const config = cryptoCardCurrencyListQuery({ accountId });
  const form = useForm({
    edits: {
      record: list,
      read: recordRead(config),
      // Splits a record into the two values. With BTC on, ETH off and USDT on, `active` is [BTC,
      // USDT] and `order` is [BTC, ETH, USDT]; inactive tickers stay in the order because they
      // have rows too.
      values: (now) => ({
        active: cryptoCardCurrenciesActive(now),
        order: now.map(({ asset }) => asset),
      }),
    },
    onSubmit: async ({ value: { active, order } }) => {
      // The order leads, since dragging changes `order` and leaves `active` as it was. With
      // `order` [USDT, ETH, BTC] and `active` [BTC, USDT], the list sent is [USDT, BTC].
      const currencies = order.filter((asset) => active.includes(asset));
      if (currencies.length === 0) {
        // The user has taken out one, and another phone the rest.
        toastErrorShow(t('cryptoCard.currencySettings.none'));
        // A plain return would count as a submit that went through, and `onDone` would leave the
        // screen with nothing saved. The toast has already told the user why.
        throw new ModalClosedError();
      }
      await currenciesSave(accountId, currencies);
    },
    action: {
      onDone: () => navigation.goBack(),
      whereToLook: t('cryptoCard.currencySettings.whereToLook'),
    },
  });
  const { active, order } = useFormValue(form, ({ values }) => values);
  // Rebuilds the list from `order` instead of adding or removing an entry, so a ticker cannot
  // appear twice. With `order` [BTC, ETH, USDT] and only BTC active, switching ETH on gives [BTC,
  // ETH].
  const handleActiveChanged = (asset: string, isActive: boolean) =>
    form.setFieldValue(
      'active',
      order.filter((each) => (each === asset ? isActive : active.includes(each))),
    );

  // With nothing active the button is disabled and the line above it says why. A row dropped where
  // it started sets no value, so it does not count as an edit.
  return (
    <CurrencyPage
      buttons={
        <>
          {active.length === 0 && (
            <Text style={{ textAlign: 'center' }} variant="body-s">
              {t('cryptoCard.currencySettings.none')}
            </Text>
          )}
          <FormSubmitButton
            disabled={active.length === 0}
            form={form}
            testID="Save"
            text={t('cryptoCard.currencySettings.save')}
          />
        </>
      }
    >
      <CryptoCardSettingsGroup style={{ paddingHorizontal: 4 }}>
        <SortableRows
          itemKey={(asset) => asset}
          items={order}
          onDragEnd={({ data, from, to }) => from !== to && form.setFieldValue('order', data)}
          renderRow={(asset) => (
            <CryptoCardCurrencyEditCell
              asset={asset}
              isActive={active.includes(asset)}
              onActiveChanged={(isActive) => handleActiveChanged(asset, isActive)}
            />
          )}
          rowHeight={CURRENCY_ROW_HEIGHT}
        />
      </CryptoCardSettingsGroup>
    </CurrencyPage>
  );
}

function cryptoCardUsdtInfoModalPresent(): Promise<unknown> {
  return modalPresent(InfoModal, {
    description: t('cryptoCard.currencySettings.usdtInfo.text'),
    title: t('cryptoCard.currencySettings.usdtInfo.title'),
  });
}

type EditCellProps = CryptoCardCurrency & { onActiveChanged: (isActive: boolean) => void };

/**
 * No `onPress` goes to the shared cell, so the row itself is not a button and the checkbox and the
 * info button get their own touches.
 */
function CryptoCardCurrencyEditCell({ asset, isActive, onActiveChanged }: EditCellProps) {
  const infoShow = () => void cryptoCardUsdtInfoModalPresent();
  return (
    <CryptoCardCurrencyCell
      adornment={
        asset === 'USDT' && (
          <Pressable
            accessibilityLabel={t('cryptoCard.currencySettings.usdtInfo.title')}
            accessibilityRole="button"
            onPress={infoShow}
            style={{ padding: SPACE.s }}
            testID="UsdtInfo"
          >
            <Icon color="iconSecondary" Icon={Info} size={16} />
          </Pressable>
        )
      }
      asset={asset}
      leading={
        <Checkbox accessibilityLabel={asset} onValueChange={onActiveChanged} value={isActive} />
      }
    />
  );
}
