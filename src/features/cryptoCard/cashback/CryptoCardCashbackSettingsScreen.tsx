import { useState } from 'react';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonPrimary,
  ButtonSimple,
  Checkbox,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Pressable,
  Screen,
  SPACE,
  Text,
  toastWarningShow,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { cryptoCardTransactionCategoryName } from '../components/cryptoCardCategories';
import {
  type CryptoCardCashbackUserCategory,
  cryptoCardCashbackBalanceQuery,
  cryptoCardCashbackCategoriesPatchMutation,
} from '../core/api/cryptoCardCashback';
import {
  cryptoCardCaptureCashbackUpdate,
  cryptoCardCaptureOutcome,
} from '../core/cryptoCardCapture';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import { CryptoCardCashbackGate } from './cashbackStates';
import {
  CryptoCardCashbackCategoryLine,
  CryptoCardCashbackLiteModeCategory,
  useCryptoCardBenefits,
  useCryptoCardCashbackCategories,
  useCryptoCardCashbackGlobalPercent,
  useCryptoCardCashbackUserCategories,
} from './categoryTabs';
import { CryptoCardCashbackCurrencySelect } from './currencySelect';

export function CryptoCardCashbackSettingsScreen() {
  return (
    <CryptoCardCashbackGate>
      {(accountId) => <Settings accountId={accountId} />}
    </CryptoCardCashbackGate>
  );
}

function Settings({ accountId }: { accountId: string }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const balance = useQuery(cryptoCardCashbackBalanceQuery({ accountId }));
  const all = useCryptoCardCashbackCategories();
  const active = useCryptoCardCashbackUserCategories().data;
  const globalPercent = useCryptoCardCashbackGlobalPercent();
  const limit = useCryptoCardBenefits().data?.cashbackMaxCategories;
  const [picked, setPicked] = useState<string[]>();
  const selected = picked ?? active?.map(({ cashbackCategoryId }) => cashbackCategoryId) ?? [];

  const submit = () => {
    if (limit !== undefined && selected.length < limit) {
      toastWarningShow(
        t('cryptoCard.cashbackSettings.v2.categorySelect.toast.minCategoriesAmount', {
          value: limit,
        }),
      );
      return;
    }
    modalPresent(CryptoCardCashbackConfirmationModal, {
      accountId,
      selectedCategories: selected,
    }).then(() => navigation.goBack(), noop);
  };

  return (
    <Screen testID="CryptoCardCashbackSettings">
      <NavigationHeader title={t('cryptoCard.cashbackSettings.title')} />
      {all.data && balance.data ? (
        <>
          <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
            <CryptoCardSettingsGroup>
              <CryptoCardCashbackCurrencySelect
                accountId={accountId}
                value={balance.data.payout.currency}
              />
            </CryptoCardSettingsGroup>
            {globalPercent !== undefined && (
              <CryptoCardSettingsGroup>
                <CryptoCardCashbackLiteModeCategory
                  percent={globalPercent}
                  text={t('cryptoCard.cashbackSettings.liteMode')}
                />
              </CryptoCardSettingsGroup>
            )}
            <CryptoCardCashbackCategorySelect
              categories={all.data}
              limit={limit}
              onValueChange={setPicked}
              value={selected}
            />
          </Screen.Content>
          <Screen.ButtonContainer>
            <ButtonSimple
              Button={ButtonPrimary}
              onPress={submit}
              testID="Submit"
              text={t('cryptoCard.cashbackSettings.save')}
            />
          </Screen.ButtonContainer>
        </>
      ) : (
        <CryptoCardPageWaiting
          failed={t('cryptoCard.cashback.failed')}
          queries={[all, balance].filter(({ data }) => !data)}
        />
      )}
    </Screen>
  );
}

type SelectProps = {
  categories: CryptoCardCashbackUserCategory[];
  limit: number | undefined;
  onValueChange: (ids: string[]) => void;
  value: string[];
};

function CryptoCardCashbackCategorySelect({
  categories,
  limit,
  onValueChange,
  value,
}: SelectProps) {
  const { t } = useTranslation();
  const toggle = (id: string) => {
    if (value.includes(id)) onValueChange(value.filter((each) => each !== id));
    else if (limit === undefined || value.length < limit) onValueChange([...value, id]);
    else
      toastWarningShow(
        t('cryptoCard.cashbackSettings.v2.categorySelect.toast.limitReached', { value: limit }),
      );
  };
  return (
    <>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: SPACE.s }}>
        <Text variant="h4">{t('cryptoCard.cashback.category.title')}</Text>
        {limit !== undefined && (
          <Text>
            {t('cryptoCard.cashbackSettings.v2.categorySelect.count', {
              chosen: value.length,
              limit,
            })}
          </Text>
        )}
      </View>
      <CryptoCardSettingsGroup>
        {categories.map((category) => {
          const id = category.cashbackCategoryId;
          return (
            <Pressable
              key={id}
              accessible={false}
              onPress={() => toggle(id)}
              testID={`CashbackCategory/${id}`}
            >
              <CryptoCardCashbackCategoryLine category={category}>
                <Checkbox
                  accessibilityLabel={cryptoCardTransactionCategoryName(category.label, t)}
                  onValueChange={() => toggle(id)}
                  value={value.includes(id)}
                />
              </CryptoCardCashbackCategoryLine>
            </Pressable>
          );
        })}
      </CryptoCardSettingsGroup>
    </>
  );
}

function CryptoCardCashbackConfirmationModal({
  onReject,
  onResolve,
  payload: { accountId, selectedCategories },
}: ModalProps<{ accountId: string; selectedCategories: string[] }>) {
  const { t } = useTranslation();
  const chosen = useCryptoCardCashbackCategories().data?.filter(({ cashbackCategoryId }) =>
    selectedCategories.includes(cashbackCategoryId),
  );
  const save = () =>
    cryptoCardCaptureOutcome(
      mutationExecute(cryptoCardCashbackCategoriesPatchMutation(), {
        accountId,
        categoryIds: selectedCategories,
      }),
      ({ error }) =>
        cryptoCardCaptureCashbackUpdate({
          categories: selectedCategories,
          categoriesUpdated: true,
          currency: null,
          currencyUpdated: false,
          error,
        }),
    );
  return (
    <ModalConfirm
      action={{
        onDone: () => onResolve(),
        // The screen beneath shows what was picked, and the one before it what is saved.
        onUnknown: () => onResolve(),
        whereToLook: t('cryptoCard.cashbackSettings.whereToLook'),
      }}
      confirmText={t('global.action.save')}
      onClose={onReject}
      onConfirm={save}
      testID="CryptoCardCashbackConfirmationModal"
    >
      <Modal.Title>{t('cryptoCard.cashbackSettings.confirm.title')}</Modal.Title>
      <Modal.Text>{t('cryptoCard.cashbackSettings.confirm.text')}</Modal.Text>
      <View style={{ marginTop: SPACE.s }}>
        {chosen?.map((category) => (
          <CryptoCardCashbackCategoryLine key={category.cashbackCategoryId} category={category} />
        ))}
      </View>
    </ModalConfirm>
  );
}
