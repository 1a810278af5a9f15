/*
 * Lists ready-made bot proposals, each a row that leads to the creation form. One query feeds the
 * section, which hands its templates to the rows. A row looks up its market for the icon and the
 * name, and a press records the click before it navigates with the template's market, risk level
 * and type.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { View } from 'react-native';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { useMarketMeta } from '#/features/markets/core/market/useMarketMeta';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, LoadFailed, Row, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { BotPotentialRoi } from '../components/botFigures';
import { BotInfoLabel } from '../components/botInfo';
import { type BotTemplate, botTemplatesQuery } from '../core/api/botCatalogue';
import { botCaptureTemplateClick } from '../utils/analytics/botCapture';
import { useBotCreateNavigate } from '../utils/useBotCreateNavigate';

function BotTemplateRow({ template }: { template: BotTemplate }) {
  const navigateToBotCreate = useBotCreateNavigate();
  const { apr, id, market, riskLevel, type } = template;
  // Until the market's data is there, a guess made from its name alone stands in, so the row can
  // be drawn at once.
  const meta = useMarketMeta(market).data ?? marketMetaGuess(market);
  const open = () => {
    botCaptureTemplateClick({ assets: market, botType: type, riskLevel });
    // Nothing here waits for the result: the access check and the demo money offer run inside the
    // navigate function.
    void navigateToBotCreate({ market, riskLevel, type });
  };
  return (
    <Row onPress={open} testID={`BotTemplate/${id}`}>
      <MarketIcon market={meta} size={32} />
      <Row.TextBlock>
        <MarketPairName color="textHead" font="InterMedium" market={meta} />
        <Text color="textHint" variant="body-s">
          {t(`bots.main.market.${type}.title`)} · {t(`bots.main.riskLevel.${riskLevel}.title`)}
        </Text>
        <BotPotentialRoi ratio={apr} />
      </Row.TextBlock>
      <Icon color="iconSecondary" Icon={ChevronRight} size={20} />
    </Row>
  );
}

/** The exchange's most promising proposals; each opens the form with its market and level. */
export function BotTemplates() {
  const { data: templates, isError, refetch } = useQuery(botTemplatesQuery());
  // Without an error, nothing is drawn during the first load or for an empty answer, so the title
  // doesn't stand over an empty section. An error with no templates goes on to the retry block
  // below, while templates already loaded stay on view even if a later fetch fails.
  if (!templates?.length && !isError) return null;
  return (
    <View style={styles.section}>
      <BotInfoLabel type="templates">
        <Text variant="h4">{t('bots.main.templates.title')}</Text>
      </BotInfoLabel>
      {templates ? (
        <Row.Container>
          {templates.map((template) => (
            <BotTemplateRow key={template.id} template={template} />
          ))}
        </Row.Container>
      ) : (
        <LoadFailed onRetry={refetch} title={t('bots.main.templates.failed')} />
      )}
    </View>
  );
}

const styles = Styles.create({ section: { gap: SPACE.m, paddingTop: SPACE.xl } });
