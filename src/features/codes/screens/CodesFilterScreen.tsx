/*
 * Lets the user change the codes filter, with one row for each entry of `CODES_FILTER`. A press
 * runs `choiceAsk`, which writes the ticker or the period to the filter store, and then `onChoice`
 * writes the words for the row into `selectedFields` of the same store. What is filtered by and
 * what the row displays are therefore two separate writes that have to stay in step. Choices are
 * stored as soon as they are made, so Done merely goes back.
 */
import X from 'lucide-react-native/icons/x';
import {
  ButtonIcon,
  ButtonPlainSecondary,
  ButtonSecondary,
  ButtonSimple,
  modalLazy,
  modalPresent,
  Screen,
  useStore,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import { HistoryFilterRow } from '../components/HistoryFilterRow';
import {
  CODES_FILTER,
  codesFilterOnRestore,
  codesFilterPeriod,
  codesFilterPeriodSet,
  codesFilterStore,
  codesFilterStoreActions,
  type FilterRowConfig,
  useCodesFilterEnabled,
} from '../core/codesFilter';
import { getFilterTitleBySubTab } from '../utils/filterTexts';

const FilterCurrencySelectModal = modalLazy(() =>
  import('#/shared/currency/components/FilterCurrencySelectModal').then(
    (m) => m.FilterCurrencySelectModal,
  ),
);

function CloseButton() {
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('global.modal.close')}
      Button={ButtonPlainSecondary}
      Icon={X}
      onPress={() => navigation.goBack()}
      testID="Close"
    />
  );
}

/** Asks for a row's value and stores it. Gives the words for it, or nothing for the default. */
async function choiceAsk(type: FilterRowConfig['type']): Promise<string | undefined> {
  // Read at the moment of the press, so the modal opens on the value stored now and not on one
  // from an earlier render.
  const filter = codesFilterStore.getState();
  if (type === 'currency') {
    // If the modal's promise rejects, nothing after the await runs and the stored ticker stays. An
    // undefined ticker is stored too, and the row then returns to its default.
    const ticker = await modalPresent(FilterCurrencySelectModal, filter.ticker);
    filter.actions.setTicker(ticker);
    return ticker;
  }
  const period = await dateRangeAsk({ value: codesFilterPeriod(filter) });
  codesFilterPeriodSet(period);
  return dateRangeFormat(period);
}

export function CodesFilterScreen() {
  const navigation = useNavigation();
  const backgroundColor = useTheme().color.bgLayer1;
  const selectedFields = useStore(codesFilterStore, (state) => state.selectedFields);
  const isEnabled = useCodesFilterEnabled();

  // The first entry of a row's `values` is its default: it stands in while the store has nothing
  // under the key, and it is put back when a choice yields no words.
  const rowRender = ({ key, label, type, values: [all] }: FilterRowConfig) => {
    // A default's label is a translation key and goes through `t` below; a chosen label is already
    // text and is shown as it is.
    const selected = selectedFields[key] ?? all;
    // The words serve as both label and remote value: `BTC` is stored as `{ label: 'BTC',
    // remoteValue: 'BTC' }`, while undefined or empty words store `all`.
    const onChoice = (words: string | undefined) =>
      codesFilterStoreActions().setSelectedField(
        key,
        words ? { label: words, remoteValue: words } : all,
      );
    return (
      <HistoryFilterRow
        key={key}
        name={t(label)}
        onPress={() => choiceAsk(type).then(onChoice)}
        style={{ backgroundColor }}
        testID={`CodesFilter/${type}`}
        value={selected.isDefault ? t(selected.label) : selected.label}
      />
    );
  };

  return (
    <Screen testID="CodesFilter">
      <NavigationHeader right={<CloseButton />} title={t(getFilterTitleBySubTab('codes'))} />
      <Screen.Content>{CODES_FILTER.map(rowRender)}</Screen.Content>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          onPress={() => navigation.goBack()}
          style={{ flex: 1 }}
          testID="Done"
          text={t('codes.filter.show')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={!isEnabled}
          onPress={codesFilterOnRestore}
          style={{ flex: 1 }}
          testID="Reset"
          text={t('codes.filter.reset')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
