/*
 * Lays out the prizes of a competition: a podium with one column for each top place, and rows
 * below for the rest, where places with the same prize share a row. A prize is free text, so both
 * parts first ask prizeIsAmount whether to format it as money or show it unchanged.
 */
import { View } from 'react-native';
import { PlaceIcon } from '#/features/botCompetition/components/PlaceIcon';
import { RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatAmount, formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { prizeGroups, prizeIsAmount } from '../core/competitionRules';
import type { TradingCompetitionPrizePlace } from '../core/tradingCompetition';

const PODIUM_SIZE = 3;

type PrizesProps = { currency: string; data: TradingCompetitionPrizePlace[] };

function PlaceItemView({
  place,
  prize,
  ticker,
}: TradingCompetitionPrizePlace & { ticker: string }) {
  const styles = useStyles(sheet);
  // An amount such as 100 is formatted and gets the ticker on a line of its own below. Phone 15
  // stays as written and has no ticker, and so does a plain 0, which doesn't count as an amount.
  const isAmount = prizeIsAmount(prize);
  return (
    <View style={styles.place}>
      <PlaceIcon height={48} place={place} width={48} />
      <Text color="textHead" font="InterMedium" style={styles.prize}>
        {isAmount ? formatAmount(prize, { currency: ticker }) : prize}
      </Text>
      {isAmount && <Text variant="body-xs">{ticker}</Text>}
    </View>
  );
}

function CompetitionPrizeGroup({ currency, data }: PrizesProps) {
  const styles = useStyles(sheet);
  // The prize can be the key because prizeGroups makes one group for each distinct text. Places 4
  // to 10 with the same prize read as one range, a single place as a rank. Groups go by text even
  // across gaps, so a range can include a place that has a prize of its own.
  return prizeGroups(data).map(({ from, prize, to }) => (
    <View key={prize} style={styles.group}>
      <Text>
        {from === to
          ? `${from} ${t('competition.places.rank')}`
          : `${from}-${to} ${t('competition.places.place')}`}
      </Text>
      <Text color="textHead" style={styles.groupPrize}>
        {prizeIsAmount(prize) ? formatMoney(prize, currency) : prize}
      </Text>
    </View>
  ));
}

/** The first three places with their medals, and the others in groups below. */
export function CompetitionPrizes({ currency, data }: PrizesProps) {
  const styles = useStyles(sheet);
  // The filter makes a new array, so sorting doesn't reorder the caller's data. It keeps the same
  // objects, though, and the rows below rely on that: they find the remaining prizes by identity.
  // Places 2, 5, 1 give a podium of 1, 2 and leave 5 for the rows.
  const podium = data.filter(({ place }) => place <= PODIUM_SIZE).sort((a, b) => a.place - b.place);
  return (
    <View style={styles.card} testID="CompetitionPrizes">
      <View style={styles.podium}>
        {podium.map((each) => (
          <PlaceItemView key={each.place} {...each} ticker={currency} />
        ))}
      </View>
      <CompetitionPrizeGroup
        currency={currency}
        data={data.filter((each) => !podium.includes(each))}
      />
    </View>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  card: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l },
  podium: { flexDirection: 'row', gap: SPACE.s, padding: SPACE.l },
  place: { alignItems: 'center', flex: 1 },
  prize: { marginTop: SPACE.s, textAlign: 'center' },
  group: {
    borderTopColor: color.bg,
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  groupPrize: { flex: 1, textAlign: 'right' },
}));
