/*
 * Shows a card's spending limits and lets the holder change them. The first screen lists a tile
 * per period, and pressing one opens the form for that period with the card id and period in the
 * route. Both screens sit behind the limits gate, so tiles and form start with the limits loaded.
 * The form accepts amounts up to the ceiling, and a button on either screen leads to a request for
 * more.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  ButtonSecondary,
  ButtonSimple,
  FieldText,
  FormFieldInputSimple,
  FormSubmitButton,
  Icon,
  Pressable,
  ProgressBar,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import {
  cryptoCardLimitsPatchMutation,
  cryptoCardLimitsQuery,
} from '../core/api/cryptoCardControls';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPage } from '../dashboard/CryptoCardPage';
import { CryptoCardCaption, CryptoCardLimitsGate, type OfLimits } from './cardGates';
import {
  CryptoCardLimitPeriod,
  cryptoCardLimitAmountFormat,
  cryptoCardLimitEntryForPeriod,
} from './limitRules';

type OfPeriod = OfLimits & { period: CryptoCardLimitPeriod };

export function CryptoCardAccountLimitsScreen() {
  const { params } = useRoute<'CryptoCardAccountLimits'>();
  return (
    <CryptoCardLimitsGate cardId={params?.cardId} currency={params?.currency}>
      {(subject) => (
        <CryptoCardPage
          buttons={<RequestButton cardId={subject.card.id} />}
          title={t('cryptoCard.limits.title')}
        >
          <CryptoCardCaption card={subject.card} />
          {Object.values(CryptoCardLimitPeriod).map((period) => (
            <LimitTile key={period} {...subject} period={period} />
          ))}
          <Text variant="body-s">{t('cryptoCard.limits.text')}</Text>
        </CryptoCardPage>
      )}
    </CryptoCardLimitsGate>
  );
}

/**
 * The props are handed on unchanged as route parameters. The overview screen gives no period, so
 * the request starts at daily, while the form passes its own period along.
 */
function RequestButton(params: { cardId: string; period?: CryptoCardLimitPeriod }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonSecondary}
      onPress={() => navigation.navigate('CryptoCardLimitRequest', params)}
      testID="LimitRequest"
      text={t('cryptoCard.limits.request')}
    />
  );
}

function LimitTile({ card, limits, period }: OfPeriod) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  const { max, spent } = cryptoCardLimitEntryForPeriod(limits, period);
  // Spending can exceed the maximum, for example after it was lowered, so the remainder is held at
  // zero. A maximum of 500 with 125 spent leaves 375 and a bar at 0.25; with 620 spent it leaves
  // 0. The bar below is set to 1 whenever nothing is left, which keeps it from passing 1 and
  // avoids dividing by a maximum of 0.
  const left = Decimal.max(0, new Decimal(max).minus(new Decimal(spent)));
  // Applies the hidden-balance setting to the spent and remaining amounts. The maximum in the
  // tile's heading is formatted directly and stays visible.
  const text = (amount: string) => maybeHide(cryptoCardLimitAmountFormat(amount, limits));
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() =>
        navigation.navigate('CryptoCardAccountLimitDaily', { cardId: card.id, period })
      }
      testID={`Limit/${period}`}
    >
      <CryptoCardSettingsGroup style={styles.tile}>
        <View style={styles.line}>
          <View>
            <Text>{t(`cryptoCard.limits.period.${period}`)}</Text>
            <Text variant="h3">{cryptoCardLimitAmountFormat(max, limits)}</Text>
          </View>
          <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
        </View>
        {spent && (
          <>
            <ProgressBar
              accessibilityLabel={t(`cryptoCard.limits.period.${period}`)}
              progress={left.isZero() ? 1 : new Decimal(spent).div(max).toNumber()}
              size="l"
            />
            <View style={styles.line}>
              <Text variant="body-s">{t('cryptoCard.limits.spent', { amount: text(spent) })}</Text>
              <Text variant="body-s">
                {t('cryptoCard.limits.left', { amount: text(left.toFixed()) })}
              </Text>
            </View>
          </>
        )}
      </CryptoCardSettingsGroup>
    </Pressable>
  );
}

/** Changes one limit: the daily one, unless another is named. */
export function CryptoCardAccountLimitDailyScreen() {
  const { params } = useRoute<'CryptoCardAccountLimitDaily'>();
  const period = params?.period ?? CryptoCardLimitPeriod.Daily;
  // The header stands outside the gate because its title needs only the period, so it is there
  // while the card and limits are still loading.
  return (
    <>
      <NavigationHeader title={t(`cryptoCard.limits.period.${period}`)} />
      <CryptoCardLimitsGate cardId={params?.cardId} currency={params?.currency}>
        {(subject) => <LimitForm {...subject} period={period} />}
      </CryptoCardLimitsGate>
    </>
  );
}

function LimitForm({ accountId, card, limits, period }: OfPeriod) {
  const navigation = useNavigation();
  // The ceiling is the highest value this form accepts, whereas `max` is the limit in force now
  // and serves as the form's starting amount.
  const { ceiling } = cryptoCardLimitEntryForPeriod(limits, period);
  const ref = { accountId, cardId: card.id };
  const most = cryptoCardLimitAmountFormat(ceiling, limits);
  const form = useForm({
    edits: {
      record: limits,
      read: recordRead(cryptoCardLimitsQuery(ref)),
      // Takes the period from the surrounding props, so the one form edits either the daily or the
      // monthly entry of the same limits record.
      values: (now) => ({ amount: cryptoCardLimitEntryForPeriod(now, period).max }),
    },
    validators: {
      // Two refusals with different messages: an amount that can't be converted or isn't above
      // zero counts as missing, and one over the ceiling is too high. The ceiling itself is
      // allowed: with 1000, an entry of 1000 passes and 1000.01 doesn't.
      onSubmit: ({ value }) => {
        const amount = convertDecimal(value.amount);
        if (!amount?.gt(0)) return { fields: { amount: t('cryptoCard.limits.amountRequired') } };
        return new Decimal(ceiling).lt(amount)
          ? { fields: { amount: t('cryptoCard.limits.tooHigh', { most }) } }
          : undefined;
      },
    },
    onSubmit: async ({ value }) => {
      // The computed key sends just the edited period, so a monthly change to 750 adds `monthly:
      // '750'` to the account and card ids and doesn't mention the daily limit.
      await mutationExecute(cryptoCardLimitsPatchMutation(), { ...ref, [period]: value.amount });
      // Reached only when the patch has succeeded, since a rejected mutation leaves the function
      // at the await above.
      toastSuccessShow(t('cryptoCard.limits.saved'));
    },
    action: {
      onDone: () => navigation.goBack(),
      whereToLook: t('cryptoCard.limits.whereToLook'),
    },
  });
  // The request button passes on this form's period, so someone stopped by the ceiling lands on
  // the request form with the same period already chosen.
  return (
    <Screen testID="CryptoCardAccountLimitDaily">
      <Screen.Content contentContainerStyle={styles.content}>
        <CryptoCardCaption card={card} />
        <FormFieldInputSimple
          filter="decimal"
          form={form}
          label={t('cryptoCard.limits.amount')}
          maxPrec={2}
          name="amount"
          size="l"
          testID="LimitAmount"
        >
          <FieldText>{limits.currency}</FieldText>
        </FormFieldInputSimple>
        <Text>{t('cryptoCard.limits.ceiling', { most })}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('global.action.save')} />
        <RequestButton cardId={card.id} period={period} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * One static sheet for both screens: `content` spaces the form, while `tile` and `line` lay out
 * the overview. `line` is used twice in a tile, pushing the arrow and the remaining amount to the
 * far edge.
 */
const styles = Styles.create({
  content: { gap: SPACE.l },
  tile: { gap: SPACE.m, paddingVertical: SPACE.l },
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
