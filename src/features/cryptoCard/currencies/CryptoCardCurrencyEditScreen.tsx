import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSimple,
  Checkbox,
  Icon,
  modalPresent,
  Pressable,
  SortableRows,
  SPACE,
  Text,
  useAction,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { noop } from '#/shared/other/core/noop';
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

function currenciesSave(accountId: string, currencies: string[]) {
  return cryptoCardCaptureOutcome(
    mutationExecute(cryptoCardCurrencyUpdateMutation(), { accountId, currencies }),
    (outcome) => cryptoCardCaptureAssetsUpdate({ ...outcome, selectedTickers: currencies }),
  );
}

function CurrencyEdit({ accountId }: { accountId: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const query = useQuery(cryptoCardCurrencyListQuery({ accountId }));
  const [edited, setEdited] = useState<CryptoCardCurrency[]>();
  const list = edited ?? query.data;
  const active = cryptoCardCurrenciesActive(list ?? []);
  const save = useAction(() => currenciesSave(accountId, active), {
    onDone: () => navigation.goBack(),
    reload: query.refetch,
    whereToLook: t('cryptoCard.currencySettings.whereToLook'),
  });
  const handleActiveChanged = (asset: string, isActive: boolean) =>
    setEdited(list?.map((entry) => (entry.asset === asset ? { asset, isActive } : entry)));

  return (
    <CryptoCardPage
      buttons={
        list && (
          <>
            {active.length === 0 && (
              <Text style={{ textAlign: 'center' }} variant="body-s">
                {t('cryptoCard.currencySettings.none')}
              </Text>
            )}
            <ButtonSimple
              Button={ButtonPrimary}
              disabled={active.length === 0}
              loading={save.isPending}
              onPress={save.run}
              testID="Save"
              text={t('cryptoCard.currencySettings.save')}
            />
          </>
        )
      }
      text={t('cryptoCard.currencySettings.editText')}
      title={t('cryptoCard.currencySettings.editTitle')}
    >
      {list ? (
        <CryptoCardSettingsGroup style={{ paddingHorizontal: 4 }}>
          <SortableRows
            itemKey={({ asset }) => asset}
            items={list}
            onDragEnd={({ data, from, to }) => from !== to && setEdited(data)}
            renderRow={(entry) => (
              <CryptoCardCurrencyEditCell
                {...entry}
                onActiveChanged={(isActive) => handleActiveChanged(entry.asset, isActive)}
              />
            )}
            rowHeight={CURRENCY_ROW_HEIGHT}
          />
        </CryptoCardSettingsGroup>
      ) : (
        <CryptoCardPageWaiting failed={t('cryptoCard.currencySettings.failed')} queries={[query]} />
      )}
    </CryptoCardPage>
  );
}

function cryptoCardUsdtInfoModalPresent(): Promise<unknown> {
  return modalPresent(InfoModal, {
    description: t('cryptoCard.currencySettings.usdtInfo.text'),
    title: t('cryptoCard.currencySettings.usdtInfo.title'),
  });
}

type EditCellProps = CryptoCardCurrency & { onActiveChanged: (isActive: boolean) => void };

function CryptoCardCurrencyEditCell({ asset, isActive, onActiveChanged }: EditCellProps) {
  const { t } = useTranslation();
  const infoShow = () => void cryptoCardUsdtInfoModalPresent().catch(noop);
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
