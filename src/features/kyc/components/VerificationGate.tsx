// The exchange moves no money to or from a user whom it doesn't know: their features `deposit` and
// `withdraw` are disabled. Whatever moves money asks here, when it opens and not at its last button.

import type { ReactNode } from 'react';
import {
  AlertSimple,
  AlertWarning,
  ButtonSimple,
  ResultInfo,
  ScreenStateResult,
  SvgAlertFilled,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { FeatureKey } from '#/shared/other/features/FeatureMap';
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

type Direction = 'deposit' | 'withdraw';

function useVerificationIsDue(direction: Direction): boolean {
  return useAppFeatures()[direction] === FeatureStatus.Disabled;
}

type VerificationScreenProps = {
  /** As the levels of verification name it. */
  feature: FeatureKey | 'fiat';
  testID: string;
  text: string;
  title: string;
};

/** Stands for a screen that isn't open to the user, with the way to what opens it. */
export function VerificationScreen({ feature, ...props }: VerificationScreenProps) {
  const navigation = useNavigation();
  return (
    <ScreenStateResult {...props} Result={ResultInfo}>
      <ButtonSimple
        onPress={() => navigation.navigate('Kyc', { targetFeature: feature })}
        testID="Verify"
        text={t('kyc.needed.verify')}
      />
    </ScreenStateResult>
  );
}

type GateProps = { children: ReactNode; direction: Direction };

/** Lets those through who may move money that way. */
export function VerificationGate({ children, direction }: GateProps) {
  if (!useVerificationIsDue(direction)) return children;
  return (
    <VerificationScreen
      feature={direction}
      testID="VerificationNeeded"
      text={t(`kyc.needed.${direction}`)}
      title={t('kyc.needed.title')}
    />
  );
}

/** The same, above what can be looked at in the meantime. */
export function VerificationAlert({ direction }: { direction: Direction }) {
  const navigation = useNavigation();
  if (!useVerificationIsDue(direction)) return null;
  return (
    <AlertSimple
      Icon={SvgAlertFilled}
      testID="VerificationAlert"
      text={t(`kyc.needed.${direction}`)}
      title={t('kyc.needed.title')}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={() => navigation.navigate('Kyc', { targetFeature: direction })}
        testID="Verify"
        text={t('kyc.needed.verify')}
      />
    </AlertSimple>
  );
}
