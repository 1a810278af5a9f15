/*
 * Gathers small pieces for showing and editing campaigns: a name check, badges, a table figure and
 * a switch row. They keep no state and work only from their arguments.
 */
import { View } from 'react-native';
import {
  BadgeDefault,
  BadgeInfo,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  HTable,
  RowToggle,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { AffiliateCampaignStatus, AffiliateCampaignType } from '../../core/affiliateEnums';
import type { AffiliateCampaign } from '../../core/api/affiliateCampaigns';
import { Line } from '../Line';

export const CAMPAIGN_NAME_LENGTH_MAX = 40;

/**
 * Undefined means valid; otherwise the error is keyed by field, so the form can show it at the
 * name. Only emptiness is checked here, not the length.
 */
export function campaignNameValidate({ value }: { value: { name: string } }) {
  return value.name ? undefined : { fields: { name: t('validation.required') } };
}

/**
 * A general campaign gets no type badge, as that is the ordinary case, and one without a status
 * gets no status badge. Any status other than Active is shown as a warning.
 */
export function CampaignBadges({ campaign: { status, type } }: { campaign: AffiliateCampaign }) {
  return (
    <Line gap={SPACE.xs}>
      {type !== AffiliateCampaignType.General && (
        <BadgeSimple
          Badge={type === AffiliateCampaignType.Primary ? BadgeInfo : BadgeDefault}
          text={t(`affiliate.campaign.type.${type}`)}
        />
      )}
      {status && (
        <BadgeSimple
          Badge={status === AffiliateCampaignStatus.Active ? BadgeSuccess : BadgeWarning}
          testID="CampaignStatus"
          text={t(`affiliate.campaign.status.${status}`)}
        />
      )}
    </Line>
  );
}

/** Nothing where the exchange doesn't tell it. */
export function Figure({ label, value }: { label: string; value?: string }) {
  // Formatters may answer with FORMAT_MISSING instead of undefined, so both count as no value. A
  // zero that was formatted to text is still shown.
  if (value === undefined || value === FORMAT_MISSING) return null;
  return (
    <HTable.Cell>
      <HTable.Label>{label}</HTable.Label>
      <HTable.Value>{value}</HTable.Value>
    </HTable.Cell>
  );
}

/**
 * The switch is controlled: the caller holds the value. testID and title follow the spread and so
 * can't be overridden.
 */
export function CampaignShareDataRow(props: {
  onValueChange: (value: boolean) => void;
  value: boolean;
}) {
  return (
    <View>
      <RowToggle {...props} testID="ShareData" title={t('affiliate.campaign.shareData.title')} />
      <Text color="textHint" variant="body-s">
        {t('affiliate.campaign.shareData.description')}
      </Text>
    </View>
  );
}
