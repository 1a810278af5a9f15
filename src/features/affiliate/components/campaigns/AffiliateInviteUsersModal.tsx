/*
 * Lets the user pick a campaign and share its link as a QR code, as text to copy or through the
 * share sheet. The modal opens on the campaign from its payload and loads others page by page as
 * tabs; the picked one is local state, and the terms, the code and the link follow from it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { linkShare } from '#/platform/linkShare';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  ButtonSimple,
  clipboardWrite,
  HistoryRowCopy,
  Modal,
  type ModalProps,
  QRCode,
  Row,
  SPACE,
  TabFilter,
  TabSimple,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import {
  type AffiliateCampaign,
  affiliateCampaignLink,
  affiliateUsersForInviteQuery,
} from '../../core/api/affiliateCampaigns';
import { getAffiliateDurationText, shareFormat } from '../../utils/affiliateFormat';

/**
 * Stands for the tab that loads more, so it must never equal a campaign's externalId.
 */
const MORE = 'more';

/**
 * Without a link the message replaces both rows, so the code isn't shown either. With a link, the
 * code's row appears only if the campaign has one.
 */
export function CampaignLinkRows({ campaign }: { campaign: AffiliateCampaign }) {
  const link = affiliateCampaignLink(campaign);
  if (!link) return <Text>{t('affiliate.invite.missing')}</Text>;
  return (
    <Row.Container backgroundColor="bgLayer2">
      <HistoryRowCopy testID="CampaignLink" text={link} title={t('affiliate.invite.link')} />
      {campaign.code && (
        <HistoryRowCopy
          testID="CampaignCode"
          text={campaign.code}
          title={t('affiliate.invite.code')}
        />
      )}
    </Row.Container>
  );
}

/** A campaign's link, to scan or to send. The other campaigns that take users are a tap away. */
export function AffiliateInviteUsersModal({
  onReject,
  payload,
}: ModalProps<{ campaign: AffiliateCampaign }>) {
  const [campaign, setCampaign] = useState(payload.campaign);
  const others = useQueryInfinite(affiliateUsersForInviteQuery());
  // The opening campaign comes first and is there before anything loads. It is filtered out of the
  // fetched pages, because a second copy would give two tabs the same key and value.
  const offered = [
    payload.campaign,
    ...(others.data ? pagesFlat(others.data) : []).filter(
      ({ externalId }) => externalId !== payload.campaign.externalId,
    ),
  ];
  // After a failure the extra tab stays, as the way to try again.
  const hasMore = others.hasNextPage || others.isError;

  // Handles both kinds of tab. A known id switches the campaign; MORE matches none, so it fetches
  // the next page, or repeats the first request if nothing has loaded yet. The selected tab
  // follows `campaign`, so pressing MORE doesn't move the selection.
  const choose = (id: string) => {
    const chosen = offered.find(({ externalId }) => externalId === id);
    if (chosen) setCampaign(chosen);
    else void (others.data ? others.fetchNextPage() : others.refetch());
  };
  const link = affiliateCampaignLink(campaign);
  const share = async () => {
    // The clipboard is the fallback for when linkShare resolves with a falsy result.
    if (link && !(await linkShare(link))) await clipboardWrite(link);
  };

  return (
    <Modal onClose={onReject} testID="AffiliateInviteUsersModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <View>
          <Modal.Title>{t('affiliate.invite.inviteModal.title')}</Modal.Title>
          <Modal.Text>
            {t('affiliate.invite.inviteModal.terms', {
              bonus: shareFormat(campaign.bonus),
              discount: shareFormat(campaign.discount),
              duration: getAffiliateDurationText(campaign.duration) ?? FORMAT_MISSING,
            })}
          </Modal.Text>
        </View>
        <TabFilter.Container onValueChange={choose} selectedValue={campaign.externalId}>
          {offered.map(({ externalId, name }) => (
            <TabSimple key={externalId} Tab={TabFilter} title={name} value={externalId} />
          ))}
          {hasMore && <TabSimple Tab={TabFilter} title={t('affiliate.invite.more')} value={MORE} />}
        </TabFilter.Container>
        {link && <QRCode data={link} size={160} style={{ alignSelf: 'center' }} />}
        <CampaignLinkRows campaign={campaign} />
      </Modal.Content>
      <Modal.ButtonContainer>
        {link ? (
          <ButtonSimple onPress={share} testID="Share" text={t('affiliate.invite.share')} />
        ) : (
          <Modal.ButtonClose />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
