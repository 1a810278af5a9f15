/*
 * Decides whether a user gets to see a screen about codes. The status is read for one of two
 * purposes, and the gate then checks in order: an account, a status hidden in lite mode, an
 * enabled status, and last the verification for deposits. Screens pass a render function, which
 * runs with the user of the account gate once both status checks are behind it.
 */
import type { ReactNode } from 'react';
import { codeCreationBlockingFeature } from '#/features/balance/core/codeCreation';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { VerificationGate, VerificationScreen } from '#/features/kyc/components/VerificationGate';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import { modalPresent, useOnce } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureGetCodeCreation } from '#/shared/other/features/featureCombined';
import { FeatureStatus, featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

type Purpose = 'create' | 'activate';

/** The status of what is asked for, and the way to say that it isn't open. */
export function useCodesAccess(purpose: Purpose) {
  const features = useAppFeatures();
  const isCreation = purpose === 'create';
  // Activation depends on kxCode alone, while creation derives both its status and the feature
  // named in the refusal from the whole feature set.
  const status = isCreation ? featureGetCodeCreation(features) : features.kxCode;
  const feature = isCreation ? codeCreationBlockingFeature(features) : 'kxCode';
  return {
    feature,
    status,
    refusalShow: () => modalPresent(KycDisabledModal, { feature }),
  };
}

function Blocked({ purpose }: { purpose: Purpose }) {
  const navigation = useNavigation();
  const { feature, refusalShow } = useCodesAccess(purpose);
  // A screen that mounts without focus opens no modal over the one in front; its text below still
  // says that the feature is closed.
  useOnce(() => {
    if (navigation.isFocused()) void refusalShow();
    return true;
  });
  return (
    <VerificationScreen
      feature={feature}
      testID="CodesBlocked"
      text={t('kyc.disabledModal.text')}
      title={t(`codes.blocked.${purpose}`)}
    />
  );
}

/** Lets a signed-in user through who may create codes, or activate them. */
export function CodesGate({
  children,
  purpose,
}: {
  purpose: Purpose;
  children: (user: ApiUser) => ReactNode;
}) {
  const { status } = useCodesAccess(purpose);
  return (
    <AccountGate>
      {(user) => {
        // Comes before the enabled check, so that a status hidden in lite mode gets its own screen
        // instead of the refusal with its modal.
        if (status === FeatureStatus.HiddenLite) return <LiteScreenHidden />;
        if (!featureIsEnabled(status)) return <Blocked purpose={purpose} />;
        return <VerificationGate direction="deposit">{children(user)}</VerificationGate>;
      }}
    </AccountGate>
  );
}
