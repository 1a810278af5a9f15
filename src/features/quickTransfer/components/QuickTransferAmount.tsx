/*
 * Holds two pieces for showing a quick transfer: a card with the amount and a row with the
 * message. The amount is first formatted with its ticker and then goes through the balance mask,
 * so the mask works on the finished text. The message is shown and copied exactly as it was given.
 */
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { View } from 'react-native';
import { type Maskable, useBalanceMask } from '#/shared/currency/balance/useBalanceHidden';
import {
  clipboardWrite,
  IconFramed,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';

type AmountProps = Maskable & {
  /** For money that hasn't been sent by the user. */
  label?: string;
  ticker: string;
  value: string;
};

/**
 * Without a `label` the card says that the user sent the money, so a caller showing any other
 * amount has to pass its own. Only null and undefined bring the default: an empty label would stay
 * empty.
 */
export function QuickTransferAmount({ isMaskable, label, ticker, value }: AmountProps) {
  const mask = useBalanceMask({ isMaskable });
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <Text variant="body-s">{label ?? t('quickTransfer.state.sentAmount')}</Text>
      <Text style={styles.amount} testID="QuickTransferAmount" variant="h2">
        {mask(formatMoney(value, ticker))}
      </Text>
    </View>
  );
}

/** A press copies it. */
export function QuickTransferMessage({ message }: { message: string }) {
  // There is no check for an empty message: the row and its title would still be drawn, so the
  // caller decides whether to show it.
  return (
    <Row.Container>
      <Row onPress={() => clipboardWrite(message)}>
        <IconFramed color="iconPrimary" Icon={MessageSquareText} />
        <View style={{ flex: 1 }}>
          <Text variant="body-s">{t('quickTransfer.chat.message.title')}</Text>
          <Text color="textHead" testID="QuickTransferTransactionDetailsMessage" variant="body-l">
            {message}
          </Text>
        </View>
      </Row>
    </Row.Container>
  );
}

/**
 * Built from a function of the theme, which is why the component gets it through `useStyles`.
 */
const sheet = Styles.create(({ theme }) => ({
  amount: { textAlign: 'center' },
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.xs,
    padding: SPACE.xl,
  },
}));
