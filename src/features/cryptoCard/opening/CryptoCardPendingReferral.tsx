/*
 * Lets an applicant attach a referral code to a pending application. The field starts with the
 * referral id kept in the store, and the button extracts an id from the typed text and saves it. A
 * failed save becomes a message under the field. Whether a code counts as applied is read from the
 * `referral` prop and not from the outcome of the save, so the field locks once that prop carries
 * a code.
 */
import Check from 'lucide-react-native/icons/check';
import Gift from 'lucide-react-native/icons/gift';
import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSecondary,
  FieldButton,
  FieldButtonPaste,
  FieldInputSimple,
  IconFramed,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type CryptoCardKycReferral,
  cryptoCardKycOnboardingReferralQuery,
  cryptoCardKycOnboardingReferralSaveMutation,
} from '../core/api/cryptoCardOnboarding';
import { cryptoCardStore } from '../core/cryptoCardStore';
import {
  cryptoCardOrderExtractReferralId,
  cryptoCardPendingReferralErrorMessage,
} from './openingRules';

/** Only an application for the dollar account carries a referral. */
export function useCryptoCardKycOnboardingReferral(
  provider: CryptoCardAccountProvider | undefined,
) {
  // The hook runs on every render, as React requires, and gets a skipping configuration when no
  // referral applies. An undefined provider, as before the account is known, is skipped as well.
  return useQuery(
    provider === CryptoCardAccountProvider.Brenholt
      ? cryptoCardKycOnboardingReferralQuery()
      : queryConfigSkip(),
  );
}

type ActionProps = {
  hasValue: boolean;
  isApplied: boolean;
  isApplying: boolean;
  onApply: () => unknown;
};

const TEST_IDS = {
  applied: 'ReferralApplied',
  applying: 'ReferralApplying',
  apply: 'ReferralApply',
};

function CryptoCardPendingReferralAction({
  hasValue,
  isApplied,
  isApplying,
  onApply,
}: ActionProps) {
  // Applied wins over applying, so a code that arrives while the save is still running shows as
  // done at once.
  const state = isApplied ? 'applied' : isApplying ? 'applying' : 'apply';
  // An empty field offers pasting in place of a button that would have nothing to apply.
  if (state === 'apply' && !hasValue) return <FieldButtonPaste />;
  // Only the `apply` state can be pressed, which prevents a second save during the first and any
  // save after success.
  return (
    <FieldButton
      Button={ButtonSecondary}
      disabled={state !== 'apply'}
      onPress={() => onApply()}
      testID={TEST_IDS[state]}
    >
      {isApplied && <ButtonSecondary.Icon Icon={Check} />}
      <ButtonSecondary.Text>
        {t(`cryptoCard.dashboard.state.pending.referral.${state}`)}
      </ButtonSecondary.Text>
    </FieldButton>
  );
}

type ReferralProps = Pick<ViewProps, 'style'> & { referral: CryptoCardKycReferral };

export function CryptoCardPendingReferral({ referral, style }: ReferralProps) {
  // Read once, when the component mounts. Later changes in the store don't overwrite what the user
  // has typed.
  const [text, setText] = useState(() => cryptoCardStore.getState().referralId ?? '');
  const [error, setError] = useState<string>();
  const isApplied = Boolean(referral.referralCode);

  const { isPending, run } = useAction(async () => {
    // The user may have entered more than the bare id, so it is extracted first. Text that holds
    // no id becomes an empty code, which is still sent.
    const referralCode = cryptoCardOrderExtractReferralId(text) ?? '';
    // Clears the old message before the request, so it isn't shown beside a new attempt.
    setError(undefined);
    await mutationExecute(cryptoCardKycOnboardingReferralSaveMutation(), { referralCode }).catch(
      (failure) => {
        // The failure is caught here and shown at the field, so it doesn't reach `useAction` as an
        // error.
        setError(cryptoCardPendingReferralErrorMessage(failure));
      },
    );
  });

  // A code in the prop takes precedence over the typed text, also hides any leftover error and
  // makes the field read-only. During a save the field is locked too, so the text can't drift from
  // what was sent.
  return (
    <View style={[styles.block, style]} testID="CryptoCardPendingReferral">
      <View style={styles.heading}>
        <IconFramed color="accentViolet" Icon={Gift} size={20} />
        <View style={styles.words}>
          <Text variant="h5">{t('cryptoCard.dashboard.state.pending.referral.title')}</Text>
          <Text variant="body-s">{t('cryptoCard.dashboard.state.pending.referral.text')}</Text>
        </View>
      </View>
      <FieldInputSimple
        autoCapitalize="none"
        editable={!isApplied && !isPending}
        error={isApplied ? undefined : error}
        onChangeText={(typed) => {
          setText(typed);
          // The message was about the previous text, so the first edit removes it.
          setError(undefined);
        }}
        placeholder={t('cryptoCard.referral.placeholder')}
        size="l"
        testID="ReferralField"
        value={referral.referralCode || text}
      >
        <CryptoCardPendingReferralAction
          hasValue={text !== ''}
          isApplied={isApplied}
          isApplying={isPending}
          onApply={run}
        />
      </FieldInputSimple>
    </View>
  );
}

const styles = Styles.create({
  block: { alignSelf: 'stretch', gap: SPACE.m },
  heading: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  words: { flex: 1 },
});
