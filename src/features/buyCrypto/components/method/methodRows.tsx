/*
 * Draws the rows from which a user picks how to pay for crypto, and the notice that goes with P2P.
 * One cell does the layout, and the row of each method fills in its icon and texts. Methods with a
 * provider's fee go through a wrapper that opens the fee block below the cell once it is selected.
 * The selection isn't kept here: the caller passes isSelected and hears of presses through
 * onPress.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Wallet from 'lucide-react-native/icons/wallet';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { Icon, RADIUS, Radio, Row, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import { BuyCryptoMethod, buyCryptoMethodPlatform } from '../../core/buyCryptoSettings';
import { BuyCryptoPlatformBankFee } from './methodFees';
import { BuyCryptoMethodIcon } from './methodIcons';

type BuyCryptoMethodCellProps = {
  /** Stands in the place of the radio button. */
  children?: ReactNode;
  disabled?: boolean;
  icon: ReactNode;
  isSelected?: boolean;
  onPress?: () => void;
  testID?: string;
  text?: string;
  title: string;
};

/**
 * The rows spread these after their own defaults, so a passed title or text wins. A prop passed as
 * undefined wins as well and blanks the default, so leave out what should stay.
 */
type RowProps = Partial<BuyCryptoMethodCellProps>;

export function BuyCryptoMethodCell(props: BuyCryptoMethodCellProps) {
  const { children, disabled, icon, isSelected = false, onPress, testID, text, title } = props;
  const styles = useStyles(sheet);
  // A row with children has no radio button, so the row itself becomes the accessible element.
  // Otherwise the radio carries the title as its label and calls the same onPress, so pressing
  // either one has the same effect.
  return (
    <Row
      accessible={!!children}
      disabled={disabled}
      onPress={onPress}
      style={[styles.cell, disabled && styles.disabled]}
      testID={testID}
    >
      {icon}
      <Row.TextBlock subTitle={text} title={title} />
      {children ?? (
        <Radio
          accessibilityLabel={title}
          enabled={!disabled}
          onValueChange={onPress}
          value={isSelected}
        />
      )}
    </Row>
  );
}

type FeeRowProps = RowProps & { providerId: string | undefined; ticker: string };

/** A method whose fee shows while it is selected. */
function CellWithFee({ providerId, ticker, ...cell }: FeeRowProps & BuyCryptoMethodCellProps) {
  // The fee block asks for its settings once it is mounted, so this row asks for none while it
  // isn't selected. Nothing opens either while providerId is undefined.
  return (
    <>
      <BuyCryptoMethodCell {...cell} />
      {cell.isSelected && providerId && (
        <BuyCryptoPlatformBankFee method={providerId} ticker={ticker} />
      )}
    </>
  );
}

export function BuyCryptoMethodPlatform({
  provider,
  ...props
}: RowProps & { provider?: string; ticker: string }) {
  return (
    <CellWithFee
      icon={<BuyCryptoMethodIcon method={buyCryptoMethodPlatform()} />}
      providerId={provider}
      text={t('buyCrypto.platform.text')}
      title={t('buyCrypto.googlePay.title')}
      {...props}
    />
  );
}

/**
 * The method prop is the provider's id under which the deposit settings are looked up, not a
 * BuyCryptoMethod.
 */
export function BuyCryptoMethodIvy({
  method,
  ...props
}: RowProps & { method?: string; ticker: string }) {
  return (
    <CellWithFee
      icon={<BuyCryptoMethodIcon method={BuyCryptoMethod.Ivy} />}
      providerId={method}
      text={t('buyCrypto.openBanking.description')}
      title={t('buyCrypto.openBanking.title')}
      {...props}
    />
  );
}

export function BuyCryptoMethodZen(props: FeeRowProps) {
  return (
    <CellWithFee
      icon={<BuyCryptoMethodIcon method={BuyCryptoMethod.Zen} />}
      text={t('buyCrypto.zen.description')}
      title={t('buyCrypto.zen.title')}
      {...props}
    />
  );
}

export function BuyCryptoMethodP2p(props: RowProps) {
  return (
    <BuyCryptoMethodCell
      icon={<BuyCryptoMethodIcon method={BuyCryptoMethod.P2p} />}
      text={t('buyCrypto.p2pExpress.description')}
      title={t('buyCrypto.p2pExpress.title')}
      {...props}
    />
  );
}

/**
 * The chevron takes the place of the radio button, so isSelected has no visible effect on this
 * row. Children written inside the element also win over any in the spread props.
 */
export function BuyCryptoCardNew(props: RowProps) {
  return (
    <BuyCryptoMethodCell
      icon={<BuyCryptoMethodIcon method={BuyCryptoMethod.Checkout} />}
      text={t('buyCrypto.oneTime.text')}
      title={t('buyCrypto.addCard.text')}
      {...props}
    >
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </BuyCryptoMethodCell>
  );
}

// Not used yet: for choosers that offer a deposit beside the ways to pay.
export function BuyCryptoMethodDeposit() {
  return (
    <BuyCryptoMethodCell
      icon={<Icon Icon={Wallet} size={32} />}
      isSelected
      text={t('buyCrypto.deposit.description')}
      title={t('buyCrypto.deposit.title')}
    />
  );
}

export function buyCryptoTermsOpen(): void {
  browserOpen(`${envServer().frontend}/terms/convert`);
}

export function BuyCryptoP2PDisclaimer({ cryptoTicker }: { cryptoTicker: string }) {
  const styles = useStyles(sheet);
  // The link is a Text inside the Text, so it wraps along with the sentence. The explicit space is
  // needed because JSX drops the line break between the two.
  return (
    <View style={styles.disclaimer}>
      <Text color="textHint" variant="body-s">
        {t('buyCrypto.p2pExpress.disclaimer', { receiveTicker: cryptoTicker })}{' '}
        <Text accessibilityRole="link" color="link" onPress={buyCryptoTermsOpen} variant="body-s">
          {t('buyCrypto.p2pExpress.termsLink')}
        </Text>
      </Text>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  cell: { minHeight: 60 },
  disabled: { opacity: 0.5 },
  disclaimer: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.m, padding: SPACE.m },
}));
