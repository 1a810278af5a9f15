/*
 * Shows the state of the Zen link as a badge, whose look and text come from the same table row.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import {
  BadgeDefault,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PaymentZenChallengeStatus, type ZenChallenge } from '../core/api/zen';

const LOOKS = new Map<ZenChallenge['challengeStatus'], [string, BadgeMember]>([
  [PaymentZenChallengeStatus.Closed, ['closed', BadgeDefault]],
  [PaymentZenChallengeStatus.Connected, ['connected', BadgeSuccess]],
  [PaymentZenChallengeStatus.Processing, ['pending', BadgeInfo]],
]);

type PaymentZenStatusBadgeProps = { challenge: ZenChallenge; style?: StyleProp<ViewStyle> };

export function PaymentZenStatusBadge({ challenge, style }: PaymentZenStatusBadgeProps) {
  // A null status and the two that have no row, ChallengeCancelled and IntegrationDeleted, all
  // read as disconnected. The name completes the translation key, so a new row needs a text under
  // `paymentZen.status`.
  const [name, Badge] = LOOKS.get(challenge.challengeStatus) ?? ['disconnected', BadgeDefault];
  return (
    <BadgeSimple
      Badge={Badge}
      style={style}
      testID="ZenStatus"
      text={t(`paymentZen.status.${name}`)}
    />
  );
}
