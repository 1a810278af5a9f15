/*
 * Shows a partner's avatar, name and tag in a card for the people they invited.
 */
import { View } from 'react-native';
import { type Color, Row, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { AffiliateIdentity } from '../core/api/affiliateProfile';
import { AffiliateAvatar, AffiliateUserName } from './AffiliateAvatar';

type PartnerCardProps = {
  backgroundColor?: Color;
  partner: Partial<AffiliateIdentity> | null | undefined;
};

/** An affiliate as an invited user sees them; `null` for one who stays anonymous. */
export function PartnerCard({ backgroundColor, partner }: PartnerCardProps) {
  // Null, undefined and a partner with only some fields take the same path: optional chaining
  // yields undefined for what is missing, and the avatar and the name then draw their own
  // placeholders. An anonymous partner therefore appears as the user icon with asterisks for the
  // name and the tag.
  return (
    <Row.Container backgroundColor={backgroundColor} testID="Partner">
      <Row.Cell style={{ paddingVertical: SPACE.m }}>
        <AffiliateAvatar avatar={partner?.avatar} size={48} />
        <View style={{ flex: 1 }}>
          <Text variant="body-s">{t('affiliate.partnershipSubscription.partner')}</Text>
          <AffiliateUserName name={partner?.name} tag={partner?.tag} />
        </View>
      </Row.Cell>
    </Row.Container>
  );
}
