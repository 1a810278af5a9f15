/*
 * Draws the facts of a check as rows, along with the status badge that other views reuse.
 * `CheckFacts` puts the rows together from one check, and the single rows are exported where
 * another screen needs them alone. Rows with an explanation open it in a modal, and rows with an
 * id or a code copy it when pressed. Status display follows a claim in progress before the stored
 * status.
 */
import Copy from 'lucide-react-native/icons/copy';
import Info from 'lucide-react-native/icons/info';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import {
  BadgeSimple,
  BadgeWarning,
  ButtonInfo,
  ButtonPlainPrimary,
  type Color,
  clipboardWrite,
  colorResolve,
  Icon,
  modalPresent,
  Row,
  type RowProps,
  RowSimple,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { CheckDetails } from '../core/api/checks';
import { checkAmountFormat, checkClaimIsUnderWay } from '../core/checkRules';
import { type CheckSecurityType, CheckStatusCode, isCheckActive } from '../core/checksEnums';

/**
 * The rows build their own content, so `children` is dropped, and both strings are required.
 */
type CheckRowProps = Omit<RowProps, 'children'> & { title: string; text: string };

/**
 * A full record, so a status added to the enum doesn't compile until it has a colour. Some share
 * one, such as Expired and Cancelled, and are told apart by the word alone.
 */
const STATUS_COLORS: Record<CheckStatusCode, Color> = {
  [CheckStatusCode.Initial]: 'accentOrange',
  [CheckStatusCode.Unclaimed]: 'accentBlue',
  [CheckStatusCode.Submitted]: 'accentOrange',
  [CheckStatusCode.Frozen]: 'accentRed',
  [CheckStatusCode.Claimed]: 'accentGreen',
  [CheckStatusCode.Expired]: 'accentGrey',
  [CheckStatusCode.Cancelled]: 'accentGrey',
};

/** A dot and a word. */
export function CheckStatus({
  check,
  style,
}: {
  check: CheckDetails;
  style?: StyleProp<ViewStyle>;
}) {
  // A claim in progress is shown as Submitted whatever the stored status: if that is still
  // Unclaimed, the dot turns orange instead of blue.
  const status = checkClaimIsUnderWay(check) ? CheckStatusCode.Submitted : check.status;
  // Compared with null rather than tested for truth, so a status numbered 0 would still find its
  // colour. A missing status gives false and an unknown one undefined, and both end up grey on the
  // next line.
  const color = status != null && STATUS_COLORS[status];
  const backgroundColor = colorResolve(color || 'accentGrey', useTheme());
  // A missing status shows the placeholder for missing values. A number that the enum doesn't know
  // has no name to look up, so it takes the `unknown` key.
  return (
    <View style={[styles.status, style]}>
      <View style={[styles.dot, { backgroundColor }]} />
      <Text color="textHead" numberOfLines={1} style={styles.shrinking} testID="CheckStatus">
        {status == null
          ? FORMAT_MISSING
          : t(`checks.status.${CheckStatusCode[status] ?? 'unknown'}`)}
      </Text>
    </View>
  );
}

/** `words` is the beginning of the keys of the explanation's title and text. */
function InfoRow({ text, title, words, ...row }: CheckRowProps & { words: string }) {
  // The keys are put together here: `checks.serviceFeeInfoModal` leads to
  // `checks.serviceFeeInfoModal.title` and `checks.serviceFeeInfoModal.text`, so both must exist
  // for each `words`.
  const explain = () =>
    modalPresent(InfoModal, { title: t(`${words}.title`), description: t(`${words}.text`) });
  return (
    <Row {...row}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end">
        <Row.Text>{text}</Row.Text>
        <ButtonInfo Button={ButtonPlainPrimary} onPress={explain} size="xs" testID="Info" />
      </Row.Item>
    </Row>
  );
}

export function ChecksServiceFeeRow(props: CheckRowProps) {
  return <InfoRow {...props} words="checks.serviceFeeInfoModal" />;
}

export function ChecksTypeInfoRow({ type, ...props }: CheckRowProps & { type: CheckSecurityType }) {
  // The type is the tail of the key, so each `CheckSecurityType` needs a title and a text of its
  // own in the translations.
  return <InfoRow {...props} words={`checks.typeInfoModal${type}`} />;
}

function ChecksRowIdCopy({ text, title, ...row }: CheckRowProps) {
  // The id is shortened in the middle only for display, and pressing copies it in full. The spread
  // comes after `onPress`, so a caller's own handler would replace the copying.
  return (
    <Row onPress={() => clipboardWrite(text)} {...row}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.id}>
        <Row.Text ellipsizeMode="middle" numberOfLines={1} testID="ChecksDetailsIdValue">
          {text}
        </Row.Text>
        <Icon color="textHead" Icon={Copy} size={16} />
      </Row.Item>
    </Row>
  );
}

export function ChecksRowSecurityCodeCopy({ text, title, ...row }: CheckRowProps) {
  // Called by the row with a constant `true`, so it applies wherever a code is on display, without
  // the screen having to ask.
  useScreenshotSecure(true);
  // Unlike the id, the code is copied with the sensitive flag.
  return (
    <Row onPress={() => clipboardWrite(text, { isSensitive: true })} {...row}>
      <Row.Item position="start">
        <Row.Title>{title}</Row.Title>
      </Row.Item>
      <Row.Item position="end" style={styles.secret}>
        <BadgeSimple
          Badge={BadgeWarning}
          IconLeft={Info}
          style={styles.badge}
          text={t('checks.review.codeAlert')}
        />
        <Row.Text style={styles.code}>{text}</Row.Text>
        <Icon color="textHead" Icon={Copy} size={16} />
      </Row.Item>
    </Row>
  );
}

/** A label above a text of any length. */
export function CheckTextRow({ testID, text, title }: CheckRowProps) {
  return (
    <Row>
      <Row.TextBlock>
        <Row.Title>{title}</Row.Title>
        <Text color="textHead" testID={testID}>
          {text}
        </Text>
      </Row.TextBlock>
    </Row>
  );
}

/** What the writer and the recipient both see of a check. */
export function CheckFacts({ check, isMaskable }: Maskable & { check: CheckDetails }) {
  // Only the amount passes through the mask; the other rows read the same whether or not balances
  // are hidden.
  const mask = useBalanceMask({ isMaskable });
  const { createdAt, expiresAt, id, note, securityType, status } = check;
  // An active or expired check shows `expiresAt` under the label for expiry. Any other status
  // shows `createdAt` as the date of writing. The value and its label both hang on this flag, so
  // they can't disagree.
  const isDue = isCheckActive(status) || status === CheckStatusCode.Expired;
  return (
    <Row.Container borderColor="border" testID="CheckFacts">
      <RowSimple
        testID="CheckAmount"
        text={mask(checkAmountFormat(check))}
        title={t('global.amount')}
      />
      <Row>
        <Row.Title>{t('checks.row.status')}</Row.Title>
        <CheckStatus check={check} />
      </Row>
      <ChecksTypeInfoRow
        text={t(`checks.type.${securityType}.title`)}
        title={t('checks.row.type')}
        type={securityType}
      />
      <RowSimple
        text={dateFormatSeconds(isDue ? expiresAt : createdAt)}
        title={t(isDue ? 'checks.row.expires' : 'checks.row.written')}
      />
      <ChecksRowIdCopy text={id} title={t('checks.row.id')} />
      {note && <CheckTextRow text={note} title={t('checks.row.note')} />}
    </Row.Container>
  );
}

const styles = Styles.create({
  status: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  dot: { borderRadius: 4, height: 8, width: 8 },
  shrinking: { flexShrink: 1 },
  id: { width: '50%' },
  secret: { maxWidth: '70%' },
  badge: { alignSelf: 'center', flexShrink: 1 },
  code: { flexGrow: 0, flexShrink: 0 },
});
