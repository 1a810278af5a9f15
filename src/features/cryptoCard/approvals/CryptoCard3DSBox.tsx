/*
 * Supplies the parts that a card payment's approval screen is built from: the framed box, the code
 * that can be copied, the wallet's icon and title, and the full-screen results. The three results
 * share `Outcome` and differ only in their texts and result component. `Outcome` reads the
 * request's id from the route, so they have to be rendered within `CryptoCard3DS`.
 */
import Copy from 'lucide-react-native/icons/copy';
import Wallet from 'lucide-react-native/icons/wallet';
import { View, type ViewProps } from 'react-native';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { actionSubject } from '#/shared/action/actionSubject';
import { CryptoCardWalletProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  ButtonSimple,
  clipboardWrite,
  Icon,
  IconFramed,
  type IconProps,
  Pressable,
  RADIUS,
  ResultError,
  type ResultMember,
  ResultSuccess,
  ResultWarning,
  ScreenStateResult,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { cryptoCard3DSPatchMutation } from '../core/api/cryptoCard3DS';

/**
 * Undefined for a missing or unknown provider, which the approval screen takes as the sign to
 * leave out the whole wallet row.
 */
export function cryptoCardWalletProviderTitle(provider: string | undefined) {
  if (provider === CryptoCardWalletProvider.Apple) return t('cryptoCard.3ds.wallet.provider.ios');
  if (provider === CryptoCardWalletProvider.Google)
    return t('cryptoCard.3ds.wallet.provider.android');
  return undefined;
}

export function CryptoCard3DSWalletIcon({
  provider,
  ...props
}: Omit<IconProps, 'Icon'> & { provider?: string }) {
  // `provider` is any string, so it is checked against the enum's values. An unknown one draws
  // nothing instead of a misleading wallet.
  const isKnown = Object.values(CryptoCardWalletProvider).some((each) => each === provider);
  return isKnown ? <IconFramed {...props} color="accentGrey" Icon={Wallet} /> : null;
}

export function CryptoCard3DSBox({ style, ...props }: ViewProps) {
  // The caller's style comes last and so wins: the payment box's `gap` of `SPACE.s` replaces the
  // `SPACE.xs` set here.
  return <View {...props} style={[useStyles(sheet).box, style]} />;
}

type CodeProps = Pick<ViewProps, 'style'> & { code: string; label: string };

/**
 * The whole box is the button, not just the small icon. The code is written to the clipboard
 * marked as sensitive, a flag to keep when changing the press handler.
 */
export function CryptoCard3DSCode({ code, label, style }: CodeProps) {
  const { copy } = useStyles(sheet);
  // Called here rather than in the screen, so it runs only for requests that show a code.
  useScreenshotSecureScreen();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => clipboardWrite(code, { isSensitive: true })}
      style={style}
      testID="CryptoCard3DSCodeCopy"
    >
      <CryptoCard3DSBox>
        <View style={copy}>
          <Icon color="iconSecondary" Icon={Copy} size={16} />
        </View>
        <Text variant="body-s">{label}</Text>
        <Text variant="h2">{code}</Text>
      </CryptoCard3DSBox>
    </Pressable>
  );
}

function Outcome({
  kind,
  Result,
}: {
  /**
   * Becomes part of the translation keys, so a new kind needs its own `text` and `title` entries.
   * The button's text is shared by all kinds and lives under `approved`.
   */
  kind: 'approved' | 'rejected' | 'expired';
  Result: ResultMember;
}) {
  const navigation = useNavigation();
  const { name, params } = useRoute<'CryptoCard3DS'>();
  // The button uses `replace`, which takes the finished request off the stack: going back from the
  // transactions doesn't return to it.
  return (
    <ScreenStateResult
      answers={[actionSubject(cryptoCard3DSPatchMutation, params.id)]}
      Result={Result}
      testID={name}
      text={t(`cryptoCard.3ds.${kind}.text`)}
      title={t(`cryptoCard.3ds.${kind}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.replace('CryptoCardTransaction', {})}
        testID="SeeTransactions"
        text={t('cryptoCard.3ds.approved.seeTransactions')}
      />
    </ScreenStateResult>
  );
}

export function CryptoCard3DSApproved() {
  return <Outcome kind="approved" Result={ResultSuccess} />;
}

export function CryptoCard3DSRejected() {
  return <Outcome kind="rejected" Result={ResultError} />;
}

export function CryptoCard3DSExpired() {
  return <Outcome kind="expired" Result={ResultWarning} />;
}

/**
 * The copy icon is positioned absolutely so that it takes no room, and the label and code stay
 * centred in the box.
 */
const sheet = Styles.create(({ theme }) => ({
  box: {
    ...theme.shadow.s,
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.s,
    gap: SPACE.xs,
    padding: SPACE.l,
  },
  copy: { position: 'absolute', right: SPACE.s, top: SPACE.s },
}));
