/*
 * Shows the user's referral code and link in a modal and copies either one when its row is
 * pressed. A single query supplies both values and the number of people invited; the rows get
 * plain strings from it and hold no state. While the query has no data, a placeholder with the
 * query's error and refetch takes their place.
 */
import Copy from 'lucide-react-native/icons/copy';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  clipboardWrite,
  Icon,
  LoadAbsent,
  Modal,
  ModalInfo,
  type ModalProps,
  Row,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { cryptoCardReferralQuery } from '../core/api/cryptoCardOnboarding';
import { KycPersonRow } from './KycPersonRow';

/**
 * A missing or empty value leaves the row out, so a press can't put an empty text on the
 * clipboard.
 */
function CryptoCardReferralDetailsCell({ label, value }: { label: string; value?: string }) {
  if (!value) return null;
  return (
    <Row onPress={() => clipboardWrite(value)}>
      <View style={styles.words}>
        <Row.Title>{label}</Row.Title>
        <Text color="text" numberOfLines={1} variant="body-s">
          {value}
        </Text>
      </View>
      <Icon color="textHead" Icon={Copy} size={18} />
    </Row>
  );
}

/** The user's own code and link, to pass on. */
export function CryptoCardReferralModal({ onReject }: ModalProps) {
  const { color } = useTheme();
  // What is shown turns on data and not on error, so values still held stay in view when a later
  // refetch fails. An invitedCount of 0 is told too, since it is compared with null.
  const { data, error, refetch } = useQuery(cryptoCardReferralQuery());
  return (
    <ModalInfo
      contentContainerStyle={styles.content}
      onClose={onReject}
      testID="CryptoCardReferralModal"
    >
      <KycPersonRow />
      <Modal.Title style={styles.centred}>{t('cryptoCard.referral.title')}</Modal.Title>
      <Text style={styles.centred}>{t('cryptoCard.referral.text')}</Text>
      {data && (
        <>
          <Row.Container style={{ backgroundColor: color.bg }}>
            <CryptoCardReferralDetailsCell
              label={t('cryptoCard.referral.code')}
              value={data.code}
            />
            <CryptoCardReferralDetailsCell
              label={t('cryptoCard.referral.link')}
              value={data.link}
            />
          </Row.Container>
          {data.invitedCount != null && (
            <Text style={styles.centred} variant="body-s">
              {t('cryptoCard.referral.invited', { value: data.invitedCount })}
            </Text>
          )}
        </>
      )}
      {!data && (
        <LoadAbsent
          height={120}
          query={{ error, refetch }}
          title={t('cryptoCard.referral.failed')}
        />
      )}
    </ModalInfo>
  );
}

/**
 * With minWidth 0 the words column may shrink below the length of its text, so a long link is cut
 * to one line and the copy icon keeps its place.
 */
const styles = Styles.create({
  content: { gap: SPACE.s, paddingBottom: SPACE.s },
  centred: { textAlign: 'center' },
  words: { flex: 1, minWidth: 0 },
});
