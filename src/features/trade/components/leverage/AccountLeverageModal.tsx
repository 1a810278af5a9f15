/*
 * Lets the user pick a leverage for the account, shows what it means for margin and futures
 * trading, and saves it. The saved value comes from a query and the user's choice lives in a
 * reducer; useAccountLeverageSelect merges the two, and the boxes, the slider and the save button
 * all read the result. Saving asks for confirmation first if the leverage goes down, then runs the
 * mutation, and resolves the modal only on success.
 */
import BadgePercent from 'lucide-react-native/icons/badge-percent';
import { useReducer } from 'react';
import { View } from 'react-native';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  ButtonSimple,
  IconFramed,
  LoadFailed,
  Modal,
  type ModalProps,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  TextVirtual,
  toastSuccessShow,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  deriveLeverage,
  LEVERAGE_LIST,
  leverageClampToAvailable,
  leverageMarginValues,
} from '../../core/collateral/leverage';
import {
  initLeverageState,
  type LeverageAction,
  type LeverageState,
  processLeverageAction,
} from '../../core/collateral/leverageState';
import {
  tradeLeverageGetQuery,
  tradeLeverageSetMutation,
} from '../../core/collateral/tradeLeverage';
import { accountCaptureLeverageSet } from '../../utils/analytics/tradeCapture';
import { fundingDiscountArticleLink } from '../../utils/links/tradeArticles';
import { LeverageDisplay } from './LeverageDisplay';
import { LeverageSlider } from './LeverageSlider';
import { ReduceLeverageModal } from './ReduceLeverageModal';

/** What each kind of trading offers at most, on any market. */
const BOXES = [
  { label: 'margin', mode: TradeMode.Margin, values: leverageMarginValues(Infinity) },
  { label: 'futures', mode: TradeMode.Futures, values: LEVERAGE_LIST },
] as const;

/**
 * Passes on a shallow copy, so that if processLeverageAction writes to the fields of its argument,
 * the state that React holds stays as it was.
 */
function leverageReduce(state: LeverageState, action: LeverageAction): LeverageState {
  return processLeverageAction({ ...state }, action);
}

/** The account's leverage, which another phone may change, until the user has chosen one. */
function useAccountLeverageSelect(current: number | undefined) {
  // Starts without a current value, so that a choice made by the user can be told from the
  // account's own leverage.
  const [chosen, dispatch] = useReducer(leverageReduce, undefined, initLeverageState);
  // The choice wins as soon as there is one. If the query goes from 5 to 10 before that, the
  // leverage is worked out from 10; once the user has picked 20, later changes of `current` no
  // longer matter here.
  const leverage = chosen.leverage ?? initLeverageState(current).leverage;

  /** Tells the user how it went, and answers whether the choice was saved. */
  const submit = async (): Promise<boolean> => {
    // There is nothing to send while no value is chosen or loaded.
    if (!leverage) return false;
    // The choice is kept as text for the slider, while the mutation and the analytics take a
    // number.
    const body = { leverage: Number(leverage) };
    try {
      await mutationExecute(tradeLeverageSetMutation(), body);
    } catch (error) {
      // A failed save is recorded and reported here and then turned into false, so the caller
      // needs no catch of its own for it.
      accountCaptureLeverageSet({ ...body, error: captureErrorMake(error) });
      actionErrorReport(error, { whereToLook: t('account.leverage.whereToLook') });
      return false;
    }
    // Stands after the try block, so that an error thrown by these two calls isn't recorded as a
    // failed save.
    accountCaptureLeverageSet({ ...body, error: null });
    toastSuccessShow(t('account.leverage.success', { value: leverage }));
    return true;
  };
  const select = (value: string) => dispatch({ action: 'leverage/select', value });
  return { leverage, select, submit };
}

function Link({ onPress }: { onPress: () => void }) {
  return (
    <TextVirtual accessibilityRole="link" color="link" onPress={onPress} style={styles.link}>
      {t('borrow.benefit.link')}
    </TextVirtual>
  );
}

/**
 * The translated sentence decides where the link stands: BaseTrans puts the Link component in
 * place of the tag of that name.
 */
function FundingDiscountHint() {
  const open = () => void linkingOpenExternalUrl(fundingDiscountArticleLink());
  return (
    <View style={styles.hint}>
      <IconFramed color="accentGreen" Icon={BadgePercent} size={20} />
      <BaseTrans
        components={{ Link: <Link onPress={open} /> }}
        i18nKey="borrow.benefit.description"
        style={styles.hintText}
      />
    </View>
  );
}

/** Changes the leverage of the whole account. The kind of trading that it is opened from leads. */
export function AccountLeverageModal({
  onReject,
  onResolve,
  payload: { tradeMode = TradeMode.Margin },
}: ModalProps<{ tradeMode?: TradeMode }>) {
  const features = useAppFeatures();
  // A failed refetch doesn't hide a value that is already there: the error view below needs both
  // isError and a missing `current`.
  const { data: current, isError, refetch } = useQuery(tradeLeverageGetQuery());
  const { leverage, select, submit } = useAccountLeverageSelect(current);
  // An exchange may have set one that isn't among those to choose from.
  const shown = leverage ?? (current == null ? undefined : String(current));
  // The labels double as keys of the feature map, and as parts of the translation keys in
  // LeverageDisplay, so renaming one affects all three uses.
  const offered = BOXES.filter(({ label }) => !featureIsHidden(features[label]));
  // BOXES has margin first. Any mode other than Margin turns the order round, so opening from
  // futures gives futures, then margin.
  const boxes = tradeMode === TradeMode.Margin ? offered : offered.toReversed();

  const save = useAction(async () => {
    // Going from 10 to 5 asks first, going from 5 to 10 doesn't. If the question is rejected, the
    // await throws and submit is never reached.
    if (Number(leverage) < Number(current)) await modalPresent(ReduceLeverageModal);
    // After a failed save the modal stays open with the choice kept, so the user can try again.
    if (await submit()) onResolve();
  });

  // The save button stays disabled until the current leverage has loaded, and whenever the choice
  // equals it, so neither an unknown value nor an unchanged one is sent.
  return (
    <Modal onClose={onReject} testID="AccountLeverageModal">
      <Modal.Content>
        <Modal.Title>{t('account.leverage.title')}</Modal.Title>
        <Modal.Text>{t('account.leverage.description')}</Modal.Text>
        {isError && current === undefined ? (
          <LoadFailed onRetry={refetch} title={t('account.leverage.failed')} />
        ) : (
          <View style={styles.body}>
            <View style={styles.boxes}>
              {boxes.map(({ label, mode, values }) => (
                <LeverageDisplay
                  key={label}
                  label={label}
                  leverage={deriveLeverage(shown, mode, values)}
                  maxLeverage={Number(values.at(-1))}
                />
              ))}
            </View>
            <LeverageSlider
              accessibilityLabel={t('account.leverage.title')}
              onChange={select}
              suffix="x"
              value={shown && leverageClampToAvailable(shown, LEVERAGE_LIST)}
              values={LEVERAGE_LIST}
            />
            {envRegion().isFundingDiscountBannerVisible && <FundingDiscountHint />}
          </View>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!leverage || current === undefined || Number(leverage) === current}
          loading={save.isPending}
          onPress={save.run}
          testID="AccountLeverageSave"
          text={t('global.action.save')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The boxes are one unit apart and the row clips its overflow, which makes them look like a single
 * card with rounded corners.
 */
const styles = Styles.create({
  body: { gap: SPACE.xl, marginBottom: SPACE.m, marginTop: SPACE.l },
  boxes: { borderRadius: RADIUS.m, flexDirection: 'row', gap: 1, overflow: 'hidden' },
  hint: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  hintText: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});
