/*
 * Lets the user pick a risk level for the assistant and shows the trading fee. The outer component
 * waits for the settings and only then mounts the form, which can therefore rely on having them. A
 * press on another level saves at once, and the form shows the pressed level until that request
 * has ended.
 */
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeDefault,
  BadgeSimple,
  BinaryControlSimple,
  Radio,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatLeverage } from '#/shared/localization/formatLeverage';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { CognaraPanel } from '../components/CognaraPanel';
import { CognaraScreenWaiting, useCognaraErrorState } from '../components/cognaraStates';
import { CognaraLine } from '../components/strategy/CognaraStrategyHeading';
import { CognaraRisk } from '../core/api/cognaraEnums';
import {
  type CognaraSettings,
  cognaraConfigQuery,
  cognaraSettingsQuery,
  cognaraSettingsUpdateMutation,
} from '../core/api/cognaraSettings';
import { cognaraAccessCheck } from '../utils/cognaraAccessCheck';
import { cognaraRiskTitle } from '../utils/cognaraFormat';
import { cognaraActionFail } from '../utils/cognaraFunds';

function CognaraSettingsForm({ settings }: { settings: CognaraSettings }) {
  const features = useAppFeatures();
  // Not waited for: without the config the levels can still be chosen, and only the badges with
  // the highest leverage are left out.
  const { data: config } = useQuery(cognaraConfigQuery());
  // Keeps its value after a save, so it may be read only while one is pending.
  const [chosen, setChosen] = useState<CognaraRisk>();
  const save = useAction(
    async (riskStrategy: CognaraRisk) => {
      // Comes before the choice is stored, so a refused user sees no level move and nothing is
      // sent.
      if (!cognaraAccessCheck(features)) return;
      // Set ahead of the request; otherwise the radio would stay on the old level until the answer
      // came.
      setChosen(riskStrategy);
      // A failed request is handed to the shared handler for the assistant's actions.
      await mutationExecute(cognaraSettingsUpdateMutation(), { riskStrategy }).catch(
        cognaraActionFail,
      );
    },
    { whereToLook: t('cognara.settings.whereToLook') },
  );
  // With level A stored and B pressed, B is shown while the save runs. Afterwards the stored
  // settings decide again, so a failed save goes back to A without any clean-up.
  const shown = (save.isPending && chosen) || settings.riskStrategy;

  // Pressing the level already shown sends nothing. The fee part is left out entirely when the
  // settings carry no fees.
  return (
    <Screen.Content contentContainerStyle={styles.content} withRefresh>
      <Text variant="h4">{t('cognara.settings.risk.title')}</Text>
      <Text>{t('cognara.settings.risk.text')}</Text>
      {Object.values(CognaraRisk).map((risk) => (
        <CognaraPanel key={risk} style={styles.level}>
          <BinaryControlSimple
            Control={Radio}
            onValueChange={() => risk !== shown && save.run(risk)}
            size="l"
            style={styles.radio}
            testID={`CognaraRisk/${risk}`}
            text={t(`cognara.risk.${risk}.text`)}
            title={cognaraRiskTitle(risk)}
            value={risk === shown}
          />
          {config && (
            <BadgeSimple
              Badge={BadgeDefault}
              text={t('cognara.settings.upTo', {
                leverage: formatLeverage(config.riskMaxLeverage[risk]),
              })}
            />
          )}
        </CognaraPanel>
      ))}
      {settings.fees && (
        <>
          <Text style={styles.fees} variant="h4">
            {t('cognara.settings.fees.title')}
          </Text>
          <CognaraPanel>
            <CognaraLine title={t('cognara.settings.fees.trading')}>
              {formatPercent(settings.fees.tradingPct, { exact: true })}
            </CognaraLine>
            <Text color="textHint" variant="body-s">
              {t('cognara.settings.fees.text')}
            </Text>
          </CognaraPanel>
        </>
      )}
    </Screen.Content>
  );
}

/**
 * Only the settings query can hold up or fail this screen; the form asks for the config itself.
 */
export function CognaraSettingsScreen() {
  const { name } = useRoute();
  const settings = useQuery(cognaraSettingsQuery());
  const errorState = useCognaraErrorState([settings]);
  if (errorState || !settings.data) return <CognaraScreenWaiting errorState={errorState} />;
  return (
    <Screen testID={name}>
      <CognaraSettingsForm settings={settings.data} />
    </Screen>
  );
}

/**
 * The radio takes the free width, which leaves the leverage badge its natural size at the top of
 * the row.
 */
const styles = Styles.create({
  content: { gap: SPACE.s, paddingTop: SPACE.s },
  level: { alignItems: 'flex-start', flexDirection: 'row' },
  radio: { flex: 1 },
  fees: { marginTop: SPACE.l },
});
