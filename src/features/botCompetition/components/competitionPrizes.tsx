/*
 * Shows what can be won: a card with the whole prize pool, and a section that lists the prizes by
 * place. The section splits its prizes in two, with medals side by side at the top and the others
 * as lines of text below. Amounts in the section are formatted here with the given currency, while
 * the pool card gets its amount as ready text.
 */
import { View, type ViewProps } from 'react-native';
import { colorWithOpacity, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { BotCompetitionPrize } from '../core/botCompetitionApi';
import { botCompetitionPrizeHasMedal } from '../core/botCompetitionRules';
import { botCompetitionOrdinal } from '../utils/botCompetitionTexts';
import { BotCompetitionTrophy } from './competitionArt';
import { PlaceIcon } from './PlaceIcon';

/**
 * The caller's style comes after the glass one, so it can add to the look or replace parts of it.
 * The other props pass straight to the View.
 */
export function BotCompetitionGlassCard({ style, ...props }: ViewProps) {
  const styles = useStyles(sheet);
  return <View {...props} style={[styles.glass, style]} />;
}

export function BotCompetitionPrizePoolCard({
  amount,
  isInHero,
}: {
  amount: string;
  isInHero: boolean;
}) {
  const styles = useStyles(sheet);
  // Both choices are components defined outside this function, so a new render with the same
  // isInHero keeps the card mounted.
  const Card = isInHero ? BotCompetitionGlassCard : View;
  // The plain ground is added only outside the hero, as it would otherwise replace the glass
  // card's translucent one.
  return (
    <Card style={[styles.pool, !isInHero && styles.plain]}>
      <BotCompetitionTrophy />
      <View style={styles.grow}>
        <Text variant="body-s">{t('botCompetition.screen.prizePool')}</Text>
        <Text variant="accent-l">{amount}</Text>
      </View>
    </Card>
  );
}

/**
 * The medal icon is hidden from screen readers, so the label on the group is what tells them the
 * place. The icon's 24 by 24 box is wider than the drawing, which keeps its proportions and takes
 * up 21 by 24.
 */
function BotCompetitionPrizePoolTop({ amount, place }: { amount: string; place: number }) {
  const styles = useStyles(sheet);
  return (
    <View aria-label={botCompetitionOrdinal(place)} role="group" style={styles.medal}>
      <PlaceIcon height={24} place={place} width={24} />
      <Text color="textHead" font="InterSemiBold" style={styles.centred}>
        {amount}
      </Text>
    </View>
  );
}

function BotCompetitionPrizePoolRow({ amount, title }: { amount: string; title: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.line}>
      <Text color="textHead" style={styles.grow}>
        {title}
      </Text>
      <Text color="textHead">{amount}</Text>
    </View>
  );
}

type SectionProps = { currency: string | undefined; prizes: BotCompetitionPrize[] };

export function BotCompetitionPrizePoolSection({ currency, prizes }: SectionProps) {
  const styles = useStyles(sheet);
  // The lines below are those not found in this list. The check goes by identity, so it works
  // because filter keeps the same objects, and each prize shows exactly once.
  const medals = prizes.filter(botCompetitionPrizeHasMedal);
  const amountOf = (prize: string) => formatMoney(prize, currency);
  const titleOf = (prize: BotCompetitionPrize) => {
    // Places are compared as finished ordinals. A prize from 4 to 4 gives two equal texts and so a
    // single place, while 4 to 10 gives a range.
    const [from, to] = [prize.from, prize.to].map((place) => botCompetitionOrdinal(place));
    return from === to
      ? t('botCompetition.prizePool.singlePlace', { place: from })
      : t('botCompetition.prizePool.rangePlace', { from, to });
  };
  // Rows and medals are keyed by their first place, so no two prizes in the same list may start at
  // the same one. With no medals their row is left out, margins included.
  return (
    <View testID="BotCompetitionPrizes">
      <Text.Heading>{t('botCompetition.prizePool.title')}</Text.Heading>
      <Text>{t('botCompetition.prizePool.text')}</Text>
      {medals.length > 0 && (
        <View style={styles.medals}>
          {medals.map(({ from, prize }) => (
            <BotCompetitionPrizePoolTop amount={amountOf(prize)} key={from} place={from} />
          ))}
        </View>
      )}
      {prizes
        .filter((line) => !medals.includes(line))
        .map((line) => (
          <BotCompetitionPrizePoolRow
            amount={amountOf(line.prize)}
            key={line.from}
            title={titleOf(line)}
          />
        ))}
    </View>
  );
}

/**
 * Each medal has flex 1, so they share the row in equal widths however many there are. In a line
 * grow gives the title the spare width and keeps the amount at the far edge.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  glass: {
    backgroundColor: colorWithOpacity(color.accentWhite, 0.08),
    borderColor: colorWithOpacity(color.accentWhite, 0.16),
    borderRadius: RADIUS.l,
    borderWidth: 1,
    overflow: 'hidden',
  },
  plain: { backgroundColor: color.bgLayer1, borderRadius: RADIUS.l },
  pool: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l, padding: SPACE.l },
  medals: { flexDirection: 'row', gap: SPACE.s, marginBottom: SPACE.xs, marginTop: SPACE.m },
  medal: {
    alignItems: 'center',
    backgroundColor: color.bgLayer1,
    borderRadius: RADIUS.s,
    flex: 1,
    gap: SPACE.xs,
    paddingHorizontal: SPACE.xs,
    paddingVertical: SPACE.m,
  },
  centred: { textAlign: 'center' },
  line: {
    borderBottomWidth: 1,
    borderColor: color.border,
    borderStyle: 'dashed',
    flexDirection: 'row',
    gap: SPACE.m,
    paddingVertical: SPACE.m,
  },
  grow: { flex: 1 },
}));
