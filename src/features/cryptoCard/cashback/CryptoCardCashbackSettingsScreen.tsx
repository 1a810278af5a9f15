/*
 * Lets the user choose an account's cashback categories and the currency its cashback is paid in.
 * The gate supplies the account id, the settings component waits for the balance and the category
 * list, and only then is the form mounted, so it starts from loaded data. Ticking a category
 * changes only the form's value; submitting compares the count with the limit and opens a
 * confirmation modal, and the patch is sent from there. The currency row stands outside the form
 * and saves through a modal of its own.
 */
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Checkbox,
  FormSubmitButton,
  Modal,
  ModalClosedError,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  Pressable,
  Screen,
  SPACE,
  Text,
  toastWarningShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { cryptoCardTransactionCategoryName } from '../components/cryptoCardCategories';
import {
  type CryptoCardCashbackUserCategory,
  cryptoCardCashbackBalanceQuery,
  cryptoCardCashbackCategoriesPatchMutation,
  cryptoCardCashbackUserCategoryListQuery,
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
  cryptoCardCashbackCategoryIsActive,
  useCryptoCardBenefits,
  useCryptoCardCashbackCategories,
  useCryptoCardCashbackGlobalPercent,
} from './categoryTabs';
import { CryptoCardCashbackCurrencySelect } from './currencySelect';

/**
 * The gate calls its child only with a non-empty account id, so the account queries below need no
 * check of their own.
 */
export function CryptoCardCashbackSettingsScreen() {
  return (
    <CryptoCardCashbackGate>
      {(accountId) => <Settings accountId={accountId} />}
    </CryptoCardCashbackGate>
  );
}

/**
 * The form is shown as soon as both queries hold data, whatever their other state; until then only
 * the queries still lacking data are handed to the waiting view. The currency is read from
 * `payout` if the balance has one and from the balance itself otherwise. A `payout` without a
 * currency does not fall back to the balance's own.
 */
function Settings({ accountId }: { accountId: string }) {
  const balance = useQuery(cryptoCardCashbackBalanceQuery({ accountId }));
  const all = useQuery(cryptoCardCashbackUserCategoryListQuery({ accountId }));
  return (
    <Screen testID="CryptoCardCashbackSettings">
      <NavigationHeader title={t('cryptoCard.cashbackSettings.title')} />
      {all.data && balance.data ? (
        <SettingsForm
          accountId={accountId}
          categories={all.data}
          currency={(balance.data.payout ?? balance.data).currency ?? ''}
        />
      ) : (
        <CryptoCardPageWaiting
          failed={t('cryptoCard.cashback.failed')}
          queries={[all, balance].filter(({ data }) => !data)}
        />
      )}
    </Screen>
  );
}

/**
 * `categories` is the whole list, chosen or not. `currency` is only passed on to the currency row
 * and is not one of the form's values.
 */
type FormProps = {
  accountId: string;
  categories: CryptoCardCashbackUserCategory[];
  currency: string;
};

function SettingsForm({ accountId, categories, currency }: FormProps) {
  const navigation = useNavigation();
  const globalPercent = useCryptoCardCashbackGlobalPercent();
  // Stays `undefined` until the benefits are there. The checks below then let any number of
  // categories pass.
  const limit = useCryptoCardBenefits().data?.cashbackMaxCategories;
  const form = useForm({
    edits: {
      record: categories,
      read: recordRead(cryptoCardCashbackUserCategoryListQuery({ accountId })),
      // Reduces a category list to the ids of the active ones, which is all the form edits. If A
      // and C are active and B is not, `chosen` is [A, C].
      values: (now) => ({
        chosen: now
          .filter(cryptoCardCashbackCategoryIsActive)
          .map(({ cashbackCategoryId }) => cashbackCategoryId),
      }),
    },
    // With a known limit the count must match it exactly. For a limit of 3, three ids open the
    // modal, two give the `minCategoriesAmount` warning and four give `limitReached`.
    onSubmit: ({ value: { chosen } }) => {
      if (limit == null || chosen.length === limit) {
        // The modal's promise is returned, so the submission lasts until the user has confirmed or
        // closed it.
        return modalPresent(CryptoCardCashbackConfirmationModal, {
          accountId,
          selectedCategories: chosen,
        });
      }
      // Another phone may have chosen one as well.
      const problem = chosen.length < limit ? 'minCategoriesAmount' : 'limitReached';
      toastWarningShow(
        t(`cryptoCard.cashbackSettings.v2.categorySelect.toast.${problem}`, { value: limit }),
      );
      // The handler must not end normally here: nothing was saved, and `onDone` would leave the
      // screen.
      throw new ModalClosedError();
    },
    action: { onDone: () => navigation.goBack() },
  });
  const chosen = useFormField({ form, name: 'chosen' });
  return (
    <>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
        <CryptoCardSettingsGroup>
          <CryptoCardCashbackCurrencySelect accountId={accountId} value={currency} />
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
          categories={categories}
          limit={limit}
          onValueChange={chosen.handleChange}
          value={chosen.value}
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="Submit"
          text={t('cryptoCard.cashbackSettings.save')}
        />
      </Screen.ButtonContainer>
    </>
  );
}

/**
 * `value` is the complete set of chosen ids, and `onValueChange` receives the complete new set,
 * not the one id that changed. Without a `limit` the counter is hidden and the cap is lifted.
 */
type SelectProps = {
  categories: CryptoCardCashbackUserCategory[];
  limit: number | undefined;
  onValueChange: (ids: string[]) => void;
  value: string[];
};

/**
 * Holds no state of its own: ticks and counter are both drawn from `value`, so a press shows only
 * once the form has taken the new list.
 */
function CryptoCardCashbackCategorySelect({
  categories,
  limit,
  onValueChange,
  value,
}: SelectProps) {
  // Removal is tested first, so a category can be unticked even when the limit is reached. With a
  // limit of 3 and [a, b, c] chosen, pressing b gives [a, c], while pressing d only shows the
  // warning. Each change builds a new array and leaves the form's current value untouched; a new
  // id goes to the end.
  const toggle = (id: string) => {
    if (value.includes(id)) onValueChange(value.filter((each) => each !== id));
    else if (limit == null || value.length < limit) onValueChange([...value, id]);
    else
      toastWarningShow(
        t('cryptoCard.cashbackSettings.v2.categorySelect.toast.limitReached', { value: limit }),
      );
  };
  return (
    <>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', marginTop: SPACE.s }}>
        <Text variant="h4">{t('cryptoCard.cashback.category.title')}</Text>
        {limit != null && (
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
          // Row and checkbox share one toggle, so pressing either has the same effect.
          // `accessible={false}` keeps the row from merging its content into a single
          // accessibility element, which leaves the labelled checkbox reachable for screen
          // readers.
          return (
            <Pressable
              key={id}
              accessible={false}
              onPress={() => toggle(id)}
              testID={`CashbackCategory/${id}`}
            >
              <CryptoCardCashbackCategoryLine category={category}>
                <Checkbox
                  accessibilityLabel={cryptoCardTransactionCategoryName(category.label)}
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

/**
 * Asks for a last confirmation and sends the patch. The ids come from the payload as they were at
 * submission, and closing the modal rejects, so the form's submission does not count as done.
 */
function CryptoCardCashbackConfirmationModal({
  onReject,
  onResolve,
  payload: { accountId, selectedCategories },
}: ModalProps<{ accountId: string; selectedCategories: string[] }>) {
  // For display only: `save` sends the payload's ids, not this list. The lines follow the order of
  // the category list rather than the order of ticking.
  const chosen = useCryptoCardCashbackCategories().data?.filter(({ cashbackCategoryId }) =>
    selectedCategories.includes(cashbackCategoryId),
  );
  // Reports the outcome along with any error. The currency fields are null and false because this
  // modal changes categories alone; the currency modal fills in the opposite half of the same
  // report.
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
        // Resolving settles the promise that the form's submit handler returned, after which the
        // form's own `onDone` goes back.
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
