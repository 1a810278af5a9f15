/*
 * Shows the terms, the disclaimer and the project description of the record passed by the route.
 * It makes no request, so the texts are those the details screen held when the button was pressed.
 */
import { View } from 'react-native';
import { Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { replaceHtml } from '../core/competitionRules';

/**
 * The record's texts are optional, and the heading is drawn even without one, so `replaceHtml`
 * must go on accepting undefined.
 */
function Chapter({ html, title }: { html: string | undefined; title: string }) {
  return (
    <View style={{ gap: SPACE.s }}>
      <Text.Heading variant="h3">{title}</Text.Heading>
      <Text>{replaceHtml(html)}</Text>
    </View>
  );
}

export function TradingCompetitionTermsScreen() {
  const { about, disclaimer, terms } = useRoute<'TradingCompetitionTerms'>().params.competition;
  return (
    <Screen testID="TradingCompetitionTerms">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <Chapter html={terms} title={t('competition.terms.navigation.title')} />
        <Chapter html={disclaimer} title={t('competition.terms.disclaimer')} />
        <Chapter html={about} title={t('competition.terms.aboutProject')} />
      </Screen.Content>
    </Screen>
  );
}
