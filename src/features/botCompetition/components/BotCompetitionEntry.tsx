/*
 * Shows a card that opens the competition, and lets the surroundings ask whether that card may
 * still appear. Both exports read the same query through one hook, so they agree on when it may
 * run at all. The phase worked out from its answer decides whether the card shows and which text
 * it carries.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { queryIsAwaited } from '#/shared/api/core/query/queryIsAwaited';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, Pressable, RADIUS, SPACE, Styles, Text, ThemeProvider } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRouteIsRegistered } from '#/shared/navigation/core/useRouteIsRegistered';
import { botCompetitionInfoQuery } from '../core/botCompetitionApi';
import { botCompetitionIsOpen } from '../core/botCompetitionRules';
import { useBotCompetitionConfig, useBotCompetitionPhase } from '../core/useBotCompetition';
import { botCompetitionFormatPrizePool } from '../utils/botCompetitionTexts';
import { BotCompetitionHeroLayer, BotCompetitionTrophy } from './competitionArt';

function useInfo() {
  const isOffered = useRouteIsRegistered('BotCompetition');
  // Without the route the query is disabled, so nothing is requested for a competition that could
  // not be opened.
  return { isOffered, query: useQuery(botCompetitionInfoQuery(), { enabled: isOffered }) };
}

/** Whether the card may still come: what stands below it waits for that. */
export function useBotCompetitionEntryIsAwaited(): boolean {
  return queryIsAwaited(useInfo().query);
}

/** The card that leads to the competition; nothing while there is none to tell of. */
export function BotCompetitionEntry() {
  const navigation = useNavigation();
  const { isOffered, query } = useInfo();
  // This hook and the next must stay above the early return, since React needs the same hooks in
  // the same order on each render.
  const phase = useBotCompetitionPhase(query.data);
  // A missing amount does not hold the card back: the text then falls back to the state alone, as
  // it does in a phase that is not open.
  const amount = botCompetitionFormatPrizePool(useBotCompetitionConfig().data);
  if (!isOffered || !phase) return null;
  // The phase is a part of the translation key, so a new phase needs its own text under
  // botCompetition.entry.
  const state = t(`botCompetition.entry.${phase}`);
  return (
    <ThemeProvider value="dark">
      <Pressable
        accessibilityRole="button"
        onPress={() => navigation.navigate('BotCompetition')}
        style={styles.card}
        testID="BotCompetitionEntry"
      >
        <BotCompetitionHeroLayer style={Styles.absoluteFill} />
        <View>
          <BotCompetitionTrophy />
        </View>
        <View style={styles.texts}>
          <Text variant="h4">{t('botCompetition.screen.title')}</Text>
          <Text variant="body-s">
            {amount && botCompetitionIsOpen(phase)
              ? t('botCompetition.entry.withPrizes', { amount, state })
              : state}
          </Text>
        </View>
        <View>
          <Icon color="iconPrimary" Icon={ChevronRight} size={20} />
        </View>
      </Pressable>
    </ThemeProvider>
  );
}

const styles = Styles.create({
  card: {
    alignItems: 'center',
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    overflow: 'hidden',
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
  texts: { flex: 1, gap: SPACE.xxs },
});
