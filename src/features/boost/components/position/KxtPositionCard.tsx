/*
 * Draws the card with the user's token position: the held amount with its level and worth, the
 * progress to the next level, and the amounts kept elsewhere. The amounts come from the full token
 * info, while the level is taken from the user's benefits when these are known and is otherwise
 * worked out from the ladder passed in. Amounts pass through the balance hiding before they are
 * shown.
 */
import { View } from 'react-native';
import { useUser } from '#/shared/api/core/session/useUser';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  BadgeDefault,
  BadgeSimple,
  BadgeSuccess,
  ProgressBar,
  SPACE,
  Styles,
  Text,
  VTable,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { KxtHoldingLevel } from '../../core/api/kxtToken';
import { levelNext, levelReached } from '../../core/holdRules';
import { useKxtFullInfo } from '../../core/useKxtFullInfo';
import { kxtFormat } from '../../utils/kxtFormat';
import { KxtUnholdRestrictedWarning } from './holdNotices';

/** Where the user's tokens are, and how far the next holding level is. */
export function KxtPositionCard({ levels }: { levels: KxtHoldingLevel[] }) {
  const { isBalanceHidden, maybeHide } = useBalanceHidden();
  // The user may not be loaded yet; the empty object then leaves the benefits undefined.
  const { benefits } = useUser().data ?? {};
  const { hold, holdEquivalent, launchpad, main, owning, realHold, unhold } = useKxtFullInfo();
  // The check is for the benefits and not for their level, so a reported level of 0 stands and
  // isn't replaced by a calculated one.
  const level = benefits ? benefits.holdingLevel : levelReached(levels, realHold)?.level;
  const next = levelNext(levels, realHold);
  // A hold above zero with an equivalent of zero has no known worth, and a blank is shown instead
  // of a misleading zero. The blank is a space, so the line keeps its height. With nothing held, a
  // worth of zero is correct and is shown.
  const isWorthKnown = hold.isZero() || holdEquivalent.gt(0);
  const worth = formatMoney(holdEquivalent, CURRENCY_STABLE, { prec: 2 });
  // The name serves both as the end of the translation key and as the end of the test id.
  const row = (name: string, amount: Decimal) => (
    <VTable.TextRow
      label={t(`kxt.boost.position.${name}`)}
      testID={`Boost/${name}`}
      value={maybeHide(kxtFormat(amount))}
    />
  );

  // Progress is measured from zero and not from the level already reached: a real hold of 150
  // towards 200 fills the bar to 0.75 and leaves 50 to go. The bar is dropped when balances are
  // hidden, since its length and text would give the amount away; the level badge stays. The
  // queued and launchpad rows appear only for amounts above zero, main and owning in any case.
  return (
    <VTable color="bgLayer1">
      <View style={styles.head}>
        <View>
          <View style={styles.titleLine}>
            <Text>{t('kxt.boost.position.hold')}</Text>
            <BadgeSimple
              Badge={level ? BadgeSuccess : BadgeDefault}
              testID="Boost/level"
              text={t(level ? 'kxt.boost.levels.level' : 'kxt.boost.levels.none', { level })}
            />
          </View>
          <Text adjustsFontSizeToFit numberOfLines={1} testID="Boost/hold" variant="h1">
            {maybeHide(kxtFormat(hold))}
          </Text>
          <Text color="textHint">{isWorthKnown ? maybeHide(`≈ ${worth}`) : ' '}</Text>
        </View>
        {launchpad.gt(0) && <KxtUnholdRestrictedWarning />}
        {next && !isBalanceHidden && (
          <ProgressBar.Container>
            <ProgressBar
              accessibilityLabel={t('kxt.boost.levels.level', next)}
              progress={realHold.div(next.equivalent).toNumber()}
            />
            <ProgressBar.Text testID="Boost/next" variant="body-s">
              {t('kxt.boost.position.next', {
                amount: kxtFormat(new Decimal(next.equivalent).minus(realHold)),
                level: next.level,
              })}
            </ProgressBar.Text>
          </ProgressBar.Container>
        )}
      </View>
      {unhold.gt(0) && row('queued', unhold)}
      {launchpad.gt(0) && row('launchpad', launchpad)}
      {row('main', main)}
      {row('owning', owning)}
    </VTable>
  );
}

const styles = Styles.create({
  head: { gap: SPACE.m, padding: SPACE.l, paddingBottom: SPACE.s, paddingTop: SPACE.m },
  titleLine: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: SPACE.xs,
  },
});
