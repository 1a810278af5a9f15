/*
 * Lets the user pick how to fund the card account's currency and sends them to the matching
 * screen. The account's currency selects the deposit settings, and the settings decide which fiat
 * rows `FiatMethods` shows; the crypto row needs no settings. Every choice resolves the sheet
 * before navigating, while closing it rejects. Only the phone wallet's path has a step of its own:
 * a billing check, or a detour to verification.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Coins from 'lucide-react-native/icons/coins';
import Landmark from 'lucide-react-native/icons/landmark';
import SmartphoneNfc from 'lucide-react-native/icons/smartphone-nfc';
import { View, type ViewProps } from 'react-native';
import { useDepositSettings } from '#/features/deposit/core/api/fiatDeposits';
import {
  DepositMethod,
  type DepositSettings,
  depositMethodPlatform,
  depositSettingsGetProvider,
} from '#/features/deposit/core/depositSettings';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { billingAddressRequire } from '#/features/payment/utils/paymentRun';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  Icon,
  type IconDrawing,
  IconFramed,
  LoadFailed,
  Modal,
  type ModalProps,
  Pressable,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';

/** Lets the sheet close before the payment's screen opens. */
const PLATFORM_PAY_PAUSE = 300;
/**
 * Five placeholder rows; the numbers serve only as React keys.
 */
const BONES = [0, 1, 2, 3, 4];

/**
 * `Icon` is a drawing passed in by the caller. The component renames it to `Drawing`, because the
 * design system's own `Icon` draws the chevron.
 */
type SelectProps = Pick<ViewProps, 'style'> & {
  Icon: IconDrawing;
  /**
   * Called without the press event, so a handler such as `billingCheck.run` doesn't receive it as
   * an argument.
   */
  onPress: () => unknown;
  text: string;
  title: string;
};

function CryptoCardDepositMethodSelect({
  Icon: Drawing,
  onPress,
  style,
  text,
  title,
}: SelectProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress()}
      style={[styles.method, style]}
      testID="CryptoCardDepositPlatformMethod"
    >
      <IconFramed color="accentBlue" Icon={Drawing} size={24} />
      <View style={styles.words}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        <Text variant="body-s">{text}</Text>
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

function CryptoCardDepositMethodPlatform({ onPress }: Pick<SelectProps, 'onPress'>) {
  return (
    <CryptoCardDepositMethodSelect
      Icon={SmartphoneNfc}
      onPress={onPress}
      text={t('cryptoCard.deposit.methodModal.platformPayDescription')}
      title={t('cryptoCard.deposit.methodModal.platformPay')}
    />
  );
}

function CryptoCardDepositModalSkeleton() {
  const styles = useStyles(sheet);
  return (
    <Skeleton style={styles.bones}>
      {BONES.map((index) => (
        <BaseBone key={index} style={styles.bone} />
      ))}
    </Skeleton>
  );
}

/**
 * `onChosen` is the sheet's `onResolve`, so calling it ends the sheet; `ticker` is the account's
 * currency and goes along to the deposit screen.
 */
type MethodsProps = { onChosen: () => void; settings: DepositSettings; ticker: string };

function FiatMethods({ onChosen, settings, ticker }: MethodsProps) {
  const navigation = useNavigation();
  // Undefined until the query answers, so the phone wallet's row can appear after the others.
  const canPlatformPay = useQuery(platformPayAvailableQuery()).data;
  const platform = depositSettingsGetProvider(settings, depositMethodPlatform());
  const bank = depositSettingsGetProvider(settings, DepositMethod.ClearJunction);
  // Tells the phone wallet's and Ivy's screens that the user came from the card; the ClearJunction
  // screen gets the ticker alone.
  const params = { fromCryptoCard: true, ticker };
  // Builds a press handler instead of acting at once: the sheet resolves first, then `go`
  // navigates.
  const leave = (go: () => void) => () => {
    onChosen();
    go();
  };

  // The sheet stays up during the billing check, since the handler built by `leave` runs only in
  // `onDone`. From there the order is resolve, wait 300 ms, navigate.
  const billingCheck = useAction(
    () => billingAddressRequire(platform?.options?.isNeedBillingInfo),
    {
      leadsTo: 'DepositPlatform',
      onDone: leave(() =>
        setTimeout(() => navigation.navigate('DepositPlatform', params), PLATFORM_PAY_PAUSE),
      ),
    },
  );
  // Extra verification takes precedence: such a user goes straight to `Kyc`, and neither the
  // billing check nor the pause runs.
  const onPlatformPress = platform?.options?.isNeedAdditinalKYCVerification
    ? leave(() => navigation.navigate('Kyc'))
    : billingCheck.run;

  // Each row depends on its own provider, so settings with none of them render nothing here. A
  // bank without a fee percentage is shown with '0'.
  return (
    <>
      {platform && canPlatformPay && <CryptoCardDepositMethodPlatform onPress={onPlatformPress} />}
      {depositSettingsGetProvider(settings, DepositMethod.Ivy) && (
        <CryptoCardDepositMethodSelect
          Icon={Landmark}
          onPress={leave(() => navigation.navigate('DepositIvy', params))}
          text={t('cryptoCard.deposit.methodModal.instantBankTransferDescription')}
          title={t('cryptoCard.deposit.methodModal.instantBankTransfer')}
        />
      )}
      {bank && (
        <CryptoCardDepositMethodSelect
          Icon={Landmark}
          onPress={leave(() => navigation.navigate('DepositClearJunction', { ticker }))}
          text={t('cryptoCard.deposit.methodModal.bankTransferFee', {
            value: bank.flexPercent ?? '0',
          })}
          title={t('cryptoCard.deposit.methodModal.bankTransfer')}
        />
      )}
    </>
  );
}

/** The ways to bring money to the current account; it resolves when the user leaves for one. */
export function CryptoCardDepositMethodModal({ onReject, onResolve }: ModalProps) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const { currency: ticker } = useCryptoCardAccount();
  const { data: settings, isError, refetch } = useDepositSettings({ ticker });
  const cryptoChoose = () => {
    onResolve();
    navigation.navigate('CryptoCardDepositCrypto');
  };
  // Three states share the sheet. With neither settings nor an error there is a skeleton; an error
  // without settings leaves the crypto row above a retry; settings bring the fiat rows, and a
  // later failed reload doesn't remove them while the data is kept.
  return (
    <Modal onClose={onReject} testID="CryptoCardDepositMethodModal">
      <Modal.Content contentContainerStyle={styles.content}>
        <Modal.Title>{t('cryptoCard.deposit.methodModal.title')}</Modal.Title>
        {!settings && !isError ? (
          <CryptoCardDepositModalSkeleton />
        ) : (
          <CryptoCardDepositMethodSelect
            Icon={Coins}
            onPress={cryptoChoose}
            text={t('cryptoCard.deposit.methodModal.cryptoDescription')}
            title={t('cryptoCard.deposit.methodModal.crypto')}
          />
        )}
        {settings && <FiatMethods onChosen={onResolve} settings={settings} ticker={ticker} />}
        {!settings && isError && (
          <LoadFailed
            onRetry={refetch}
            title={t('cryptoCard.deposit.methodModal.failed', { ticker })}
          />
        )}
      </Modal.Content>
    </Modal>
  );
}

/**
 * Depends on the theme for the row's background, hence a factory read through `useStyles`.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.s, paddingBottom: SPACE.s },
  method: {
    alignItems: 'center',
    backgroundColor: theme.color.bg,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.m,
    padding: SPACE.m,
  },
  words: { flex: 1 },
  bones: { gap: SPACE.s, paddingBottom: SPACE.l },
  bone: { borderRadius: RADIUS.s, height: 56, width: '100%' },
}));
