/*
 * Decides which fiat deposit methods to offer, draws them as rows and opens the right screen for a
 * press. DepositMethodsLoad joins the deposit settings with what the device, the feature flags and
 * Zen allow, then passes the methods and settings to its render function. DepositMethodRows takes
 * both, because it needs the settings again to find the provider behind a method. The table of
 * looks ties the two together: a method without an entry is filtered out by the first and can't be
 * drawn by the second.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Landmark from 'lucide-react-native/icons/landmark';
import SmartphoneNfc from 'lucide-react-native/icons/smartphone-nfc';
import Users from 'lucide-react-native/icons/users';
import Wallet from 'lucide-react-native/icons/wallet';
import Zap from 'lucide-react-native/icons/zap';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { platformPayAvailableQuery } from '#/features/payment/core/api/platformPay';
import { paymentZenChallengeQuery, zenIsConnected } from '#/features/payment/core/api/zen';
import { billingAddressRequire } from '#/features/payment/utils/paymentRun';
import { useAction } from '#/shared/action/useAction';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  BadgeInfo,
  BadgeSimple,
  Icon,
  type IconDrawing,
  IconFramed,
  LoadAbsent,
  ResultSimple,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useDepositSettings } from '../../core/api/fiatDeposits';
import {
  DepositMethod,
  type DepositSettings,
  depositSettingsGetId,
  depositSettingsGetProvider,
  depositSettingsSortedMethods,
} from '../../core/depositSettings';

type LiteMethodSelectRowProps = {
  Icon: IconDrawing;
  isRecommended?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID: string;
  text: string;
  title: string;
};

/**
 * Knows nothing of deposit methods, so the crypto list in LiteDepositModal uses it as well. The
 * texts come translated, and the press handler, style and test ID pass through to the Row.
 */
export function LiteMethodSelectRow({
  Icon: drawing,
  isRecommended = false,
  text,
  title,
  ...props
}: LiteMethodSelectRowProps) {
  return (
    <Row {...props}>
      <IconFramed Icon={drawing} />
      <Row.TextBlock>
        <View style={styles.title}>
          <Text color="textHead" font="InterMedium">
            {title}
          </Text>
          {isRecommended && (
            <BadgeSimple Badge={BadgeInfo} text={t('liteDepositModal.bestOption')} />
          )}
        </View>
        <Text color="textHint" variant="body-s">
          {text}
        </Text>
      </Row.TextBlock>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

const { Checkout, ClearJunction, GooglePay, Ivy, P2p, Zen } = DepositMethod;

/**
 * The title and text are parts of translation keys, not words to show. Without a text the title
 * serves for both: "card" gives liteDepositModal.card.title and liteDepositModal.card.text, while
 * Google Pay takes its text from platformPay.
 */
type RowLook = { Icon: IconDrawing; testID: string; title: string; text?: string };

/**
 * A method that the settings name but this table lacks is never offered by DepositMethodsLoad. To
 * add one, give it an entry here and check which branch of open it falls into, as the last one
 * leads to the web view.
 */
const ROWS: Partial<Record<DepositMethod, RowLook>> = {
  [GooglePay]: {
    Icon: SmartphoneNfc,
    testID: 'PlatformPay',
    title: 'googlePay',
    text: 'platformPay',
  },
  [Checkout]: { Icon: CreditCard, testID: 'Card', title: 'card' },
  [ClearJunction]: { Icon: Landmark, testID: 'ClearJunction', title: 'clearJunction' },
  [Ivy]: { Icon: Zap, testID: 'Ivy', title: 'ivy' },
  [P2p]: { Icon: Users, testID: 'P2p', title: 'p2p' },
  [Zen]: { Icon: Wallet, testID: 'Zen', title: 'zen' },
};

type DepositMethodsLoadProps = {
  children: (methods: DepositMethod[], settings: DepositSettings) => ReactNode;
  ticker: string;
};

/** Draws the methods that are open to the user on this device, once they are known. */
export function DepositMethodsLoad({ children, ticker }: DepositMethodsLoadProps) {
  const features = useAppFeatures();
  const { data: settings, error, refetch } = useDepositSettings({ ticker });
  const canPlatformPay = useQuery(platformPayAvailableQuery()).data;
  const zen = useQueryRealtime(paymentZenChallengeQuery()).data;
  // The settings alone hold up the drawing. The answers about platform pay and Zen may come later,
  // and their rows join the list when they do.
  if (!settings) {
    return <LoadAbsent height={128} query={{ error, refetch }} title={t('deposit.fiat.failed')} />;
  }
  // A method listed here needs a truthy value; one that isn't listed has no condition. The test
  // with "in" keeps the two apart: while canPlatformPay is still undefined, Google Pay is listed
  // and dropped, whereas Checkout isn't listed and stays.
  const conditions: Partial<Record<DepositMethod, unknown>> = {
    [GooglePay]: canPlatformPay,
    [P2p]: featureIsEnabled(features.p2p),
    [Zen]: zen,
  };
  const methods = depositSettingsSortedMethods(settings).filter(
    (method) => ROWS[method] && (!(method in conditions) || conditions[method]),
  );
  // Methods are passed on in the order that depositSettingsSortedMethods gave them, since a filter
  // keeps the order. An empty list never reaches the render function.
  if (methods.length > 0) return children(methods, settings);
  return (
    <ResultSimple
      testID="DepositMethodsEmpty"
      text={t('deposit.fiat.empty.text')}
      title={t('deposit.fiat.empty.title', { ticker })}
    />
  );
}

type DepositMethodRowsProps = {
  fromCryptoCard?: boolean;
  /**
   * Each needs an entry in ROWS and a provider in the settings, which the code below takes for
   * granted. The list from DepositMethodsLoad has had the first of these checked.
   */
  methods: DepositMethod[];
  /** Just before the method's screen, or the prompt for a billing address, opens. */
  onChosen?: (method: DepositMethod) => void;
  settings: DepositSettings;
  ticker: string;
};

export function DepositMethodRows(props: DepositMethodRowsProps) {
  const { fromCryptoCard, methods, onChosen, settings, ticker } = props;
  const navigation = useNavigation();
  const zen = useQueryRealtime(paymentZenChallengeQuery()).data;

  // Tells the caller first and navigates after, so a modal that holds the rows can resolve before
  // the next screen opens.
  const open = (method: DepositMethod) => {
    onChosen?.(method);
    const provider = depositSettingsGetId(settings, method)!;
    // The order of the branches matters. Google Pay, Ivy, ClearJunction and P2P go to their
    // screens whatever the verification flag says; for the rest the flag sends the user to Kyc
    // before the Zen account or the web view is considered.
    if (method === GooglePay) navigation.navigate('DepositPlatform', { fromCryptoCard, ticker });
    else if (method === Ivy) navigation.navigate('DepositIvy', { fromCryptoCard, ticker });
    else if (method === ClearJunction) navigation.navigate('DepositClearJunction', { ticker });
    else if (method === P2p) navigation.navigate('P2pAmount', { fiat: ticker, type: 'deposit' });
    else if (settings[provider]?.options?.isNeedAdditinalKYCVerification)
      navigation.navigate('Kyc');
    else if (method === Zen && !zenIsConnected(zen)) {
      // Without a connected Zen account its screen comes first, and it gets the provider and
      // ticker of this deposit along.
      navigation.navigate('PaymentZenAccount', { deposit: { provider, ticker } });
    } else navigation.navigate('DepositWebView', { provider, ticker });
  };
  // The provider's page can't ask for the address.
  const card = useAction(
    () =>
      billingAddressRequire(
        depositSettingsGetProvider(settings, Checkout)?.options?.isNeedBillingInfo,
        () => onChosen?.(Checkout),
      ),
    { onDone: () => open(Checkout) },
  );

  // A press on Checkout runs the card action, which sees to the billing address before it opens
  // the method. Other rows open theirs at once.
  return methods.map((method) => {
    const { title, text = title, ...look } = ROWS[method]!;
    return (
      <LiteMethodSelectRow
        {...look}
        isRecommended={method === Ivy}
        key={method}
        onPress={() => (method === Checkout ? card.run() : open(method))}
        text={t(`liteDepositModal.${text}.text`)}
        title={t(`liteDepositModal.${title}.title`)}
      />
    );
  });
}

const styles = Styles.create({
  title: { alignItems: 'center', columnGap: SPACE.s, flexDirection: 'row', flexWrap: 'wrap' },
});
