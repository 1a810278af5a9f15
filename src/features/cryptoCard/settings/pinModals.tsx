/*
 * Holds the two sheets of the PIN settings. One fetches the PIN for the card id in its payload and
 * shows it digit by digit, with a loader or a retry in its place while there is nothing to show.
 * The other asks the user to accept the fee for changing the PIN and resolves when they continue.
 */
import { View } from 'react-native';
import { useScreenshotSecure } from '#/features/security/utils/screenshot/useScreenshotSecure';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Loader,
  LoadFailed,
  ModalConfirmResult,
  ModalInfo,
  type ModalProps,
  RADIUS,
  ResultInfo,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { CryptoCardAmount } from '../core/api/cryptoCardRequest';
import { cryptoCardPinQuery } from '../core/api/cryptoCardSecrets';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { cryptoCardPriceFormat } from '../deposit/feeRules';

/** The PIN is fetched for this sheet and forgotten with it. */
export function CryptoCardPinModal({ onReject, payload: cardId }: ModalProps<string>) {
  const styles = useStyles(sheet);
  const accountId = useCryptoCardAccount().account?.accountId;
  // Until the account id is known the query is skipped, and the sheet shows its loader.
  const { data, isError, refetch } = useQuery(
    accountId ? cryptoCardPinQuery({ accountId, cardId }) : queryConfigSkip(),
  );
  // Called whatever state the query is in, so the protection doesn't wait for the digits to
  // arrive.
  useScreenshotSecure(true);
  // The PIN is handled as text and split into characters, so 0712 fills four boxes and keeps its
  // leading zero.
  return (
    <ModalInfo
      contentContainerStyle={styles.content}
      onClose={onReject}
      testID="CryptoCardPinModal"
      title={t('cryptoCard.pin.show.title')}
    >
      <Text>{t('cryptoCard.pin.show.text')}</Text>
      {isError ? (
        <LoadFailed onRetry={refetch} title={t('cryptoCard.pin.show.failed')} />
      ) : (
        <View style={styles.digits} testID="CryptoCardPinDigits">
          {!data && <Loader size={24} />}
          {[...(data?.pin ?? '')].map((digit, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a digit is known by its place
            <View key={place} style={styles.digit}>
              <Text variant="h1">{digit}</Text>
            </View>
          ))}
        </View>
      )}
    </ModalInfo>
  );
}

/** Has the user accept the fee; the exchange may not have told how high it is. */
export function CryptoCardPinChangeFeeModal({
  onReject,
  onResolve,
  payload: { amount, currency },
}: ModalProps<Partial<CryptoCardAmount>>) {
  // Worked out even without an amount, but then the title switches to the wording for an untold
  // fee.
  const price = cryptoCardPriceFormat(amount, currency);
  return (
    <ModalConfirmResult
      confirmText={t('global.action.continue')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="CryptoCardPinChangeFeeModal"
      Result={ResultInfo}
      text={t('cryptoCard.pin.fee.text')}
      title={t(amount == null ? 'cryptoCard.pin.fee.untold' : 'cryptoCard.pin.fee.title', {
        price,
      })}
    />
  );
}

/**
 * The row has a fixed height of 112, more than the loader's 24 and a digit's 72, so the sheet
 * doesn't jump when the PIN arrives.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.s },
  digits: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    height: 112,
    justifyContent: 'center',
  },
  digit: {
    alignItems: 'center',
    backgroundColor: theme.color.bg,
    borderRadius: RADIUS.m,
    height: 72,
    justifyContent: 'center',
    width: 60,
  },
}));
