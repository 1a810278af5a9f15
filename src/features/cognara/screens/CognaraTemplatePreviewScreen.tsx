/*
 * Shows one strategy template as a chat card inside a launch preview. The template id comes from
 * the route, while the launch config and settings come from a shared hook. The preview renders
 * once the card, config and settings are all there and no error state is reported; until then a
 * waiting view stands in. The tooltip provider wraps both branches, so its ref doesn't depend on
 * the data having arrived.
 */
import { useEffect } from 'react';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Screen, TooltipProvider, useTooltip } from '#/shared/designSystem';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CognaraChatCard, useCognaraCardMeta } from '../components/CognaraChatCard';
import { CognaraScreenWaiting, useCognaraErrorState } from '../components/cognaraStates';
import {
  CognaraLaunchPreview,
  useCognaraLaunchTerms,
} from '../components/launch/CognaraLaunchPreview';
import { cognaraTemplateQuery } from '../core/api/cognaraCards';

export function CognaraTemplatePreviewScreen() {
  const { name, params } = useRoute<'CognaraTemplatePreview'>();
  const { templateId, withTour } = params;
  const { config, settings } = useCognaraLaunchTerms();
  const template = useQuery(cognaraTemplateQuery({ id: templateId }));
  const errorState = useCognaraErrorState([config, settings, template]);
  const metaOf = useCognaraCardMeta();
  const tooltip = useTooltip();
  useEffect(() => {
    // The optional call skips a ref that is still empty. Data that arrives later doesn't run this
    // again, as only the ref and the flag are dependencies.
    if (withTour) tooltip.current?.start();
  }, [tooltip, withTour]);

  const card = template.data?.card;
  return (
    <TooltipProvider ref={tooltip}>
      {errorState || !card || !config.data || !settings.data ? (
        <CognaraScreenWaiting error={template.error} errorState={errorState} />
      ) : (
        <Screen testID={name}>
          <CognaraLaunchPreview
            card={card}
            config={config.data}
            settings={settings.data}
            target={{ templateId }}
          >
            <CognaraChatCard card={card} meta={metaOf(card)} />
          </CognaraLaunchPreview>
        </Screen>
      )}
    </TooltipProvider>
  );
}
