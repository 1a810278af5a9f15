/*
 * Draws the small card-shaped picture of a payment method. The mark of a method comes from a map
 * built once when the module loads, while a saved card gets the mark of its card scheme, found
 * from its number. Either way the mark sits in the same frame, which is hidden from screen
 * readers; the rows that use it carry a title as well.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import Users from 'lucide-react-native/icons/users';
import Wallet from 'lucide-react-native/icons/wallet';
import Zap from 'lucide-react-native/icons/zap';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BuyCryptoCardProvider, buyCryptoCardProvider } from '#/features/payment/core/savedCard';
import { Icon, RADIUS, Styles, Text, useStyles } from '#/shared/designSystem';
import { BuyCryptoMethod } from '../../core/buyCryptoSettings';

type FrameProps = { children: ReactNode; style?: StyleProp<ViewStyle>; testID?: string };

/** All methods are drawn in the shape of a card, so that their titles line up. */
function Frame({ style, ...props }: FrameProps) {
  const styles = useStyles(sheet);
  // aria-hidden comes after the spread props, so a caller can't switch it off, while the caller's
  // style comes last and wins over the frame's.
  return <View {...props} aria-hidden style={[styles.frame, style]} />;
}

function Lettering({ color = 'textHead', text }: { color?: 'link' | 'textHead'; text: string }) {
  return (
    <Text color={color} font="InterSemiBold" numberOfLines={1} variant="body-xs">
      {text}
    </Text>
  );
}

type BuyCryptoCardIconProps = { cardNumber: string | undefined };

export function BuyCryptoCardIcon({ cardNumber }: BuyCryptoCardIconProps) {
  const styles = useStyles(sheet);
  // When no provider is found, the testID ends in 'other' and the plain card icon is drawn.
  const provider = buyCryptoCardProvider(cardNumber);
  return (
    <Frame testID={`CardIcon/${provider ?? 'other'}`}>
      {provider === BuyCryptoCardProvider.Visa && <Lettering color="link" text="VISA" />}
      {provider === BuyCryptoCardProvider.MasterCard && (
        <>
          <View style={[styles.disc, styles.discLeft]} />
          <View style={[styles.disc, styles.discRight]} />
        </>
      )}
      {!provider && <Icon color="iconSecondary" Icon={CreditCard} size={16} />}
    </Frame>
  );
}

/**
 * The key type lets undefined in, so that a method which isn't known can be looked up without a
 * check first; no entry has that key.
 */
const MARKS = new Map<string | undefined, ReactNode>([
  [BuyCryptoMethod.ApplePay, <Lettering key="mark" text="Pay" />],
  [BuyCryptoMethod.GooglePay, <Lettering key="mark" text="G Pay" />],
  [BuyCryptoMethod.Checkout, <Icon Icon={CreditCard} key="mark" size={16} />],
  [BuyCryptoMethod.Ivy, <Icon Icon={Zap} key="mark" size={16} />],
  [BuyCryptoMethod.P2p, <Icon color="link" Icon={Users} key="mark" size={16} />],
  [BuyCryptoMethod.Zen, <Icon Icon={Wallet} key="mark" size={16} />],
]);

type BuyCryptoMethodIconProps = { cardNumber?: string; method: BuyCryptoMethod | undefined };

export function BuyCryptoMethodIcon({ cardNumber, method }: BuyCryptoMethodIconProps) {
  // While the number is undefined, Checkout falls through to the plain card in MARKS. A method
  // without an entry there draws nothing, not even an empty frame.
  if (method === BuyCryptoMethod.Checkout && cardNumber)
    return <BuyCryptoCardIcon cardNumber={cardNumber} />;
  return MARKS.has(method) ? <Frame>{MARKS.get(method)}</Frame> : null;
}

/**
 * The second disc is drawn 5 over the first, so the pair is 13 + 13 - 5 = 21 wide. The frame has
 * 35.25 less its two borders of 1, so 33.25, to hold it.
 */
const sheet = Styles.create(({ theme }) => ({
  frame: {
    alignItems: 'center',
    borderColor: theme.color.border,
    borderRadius: RADIUS.xs,
    borderWidth: 1,
    flexDirection: 'row',
    height: 25.25,
    justifyContent: 'center',
    width: 35.25,
  },
  disc: { borderRadius: RADIUS.pill, height: 13, width: 13 },
  discLeft: { backgroundColor: theme.color.accentRed },
  discRight: { backgroundColor: theme.color.accentOrange, marginLeft: -5, opacity: 0.85 },
}));
