/*
 * Shows a DCA bot's current investment on one line, with a button that opens an explanation in a
 * modal. Nothing is calculated here: the amount comes from the parent, and an undefined one goes
 * to botAmountFormat as it is.
 */
import { View } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainSecondary,
  modalPresent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BotInfoModal } from '../components/botInfo';
import { botAmountFormat } from '../utils/botFormat';

/**
 * Needs no props, so it lives outside the component and stays the same function across renders.
 * The modal's promise is dropped, since nothing here waits for it to close.
 */
function botSpotDcaHandleInfo() {
  void modalPresent(BotInfoModal, { type: 'dcaIncreaseInvestment' });
}

type Props = { amount: string | undefined; moneyTicker: string };

/** What a DCA bot's orders take from the main balance, as the exchange has worked it out. */
export function BotSpotDcaInvestment({ amount, moneyTicker }: Props) {
  return (
    <View style={styles.row}>
      <Text>
        {t('bots.create.spotDca.manual.currentInvestment')}{' '}
        <Text color="textHead" font="InterMedium" testID="BotInvestment">
          {botAmountFormat(amount, moneyTicker)}
        </Text>
      </Text>
      <ButtonInfo
        Button={ButtonPlainSecondary}
        hitSlop={8}
        onPress={botSpotDcaHandleInfo}
        size="xs"
        testID="InfoIcon"
      />
    </View>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
