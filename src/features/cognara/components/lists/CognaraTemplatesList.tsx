/*
 * Lists strategy templates page by page in an order that the user picks from a modal, and opens a
 * preview of the one pressed. The chosen sort goes into the query together with its fixed
 * direction, so each change asks the server for a differently ordered list. A one-step tooltip
 * tour runs on top: it starts when the screen mounts, unless the store says it was shown, and
 * continuing from it opens the first template with the tour switched on.
 */
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import {
  BaseFlashList,
  ButtonPlainPrimary,
  ButtonSimple,
  type ModalProps,
  modalPresent,
  SPACE,
  Styles,
  Text,
  TooltipAction,
  TooltipProvider,
  useTooltip,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { SortDirection } from '#/shared/other/core/sortDirection';
import { cognaraTemplatesQuery } from '../../core/api/cognaraCards';
import { CognaraTemplateSort } from '../../core/api/cognaraEnums';
import { CognaraFace } from '../../core/cognaraConstants';
import {
  CognaraOnboardingStep,
  cognaraStore,
  cognaraStoreActions,
} from '../../core/cognaraOnboarding';
import {
  CognaraCaptureOnboardingAction,
  cognaraCaptureOnboardingStepClick,
  cognaraCaptureOnboardingTourStart,
} from '../../utils/cognaraCapture';
import { cognaraTemplateSortTitle } from '../../utils/cognaraFormat';
import { CognaraChatCard, useCognaraCardMeta } from '../CognaraChatCard';
import {
  CognaraBones,
  CognaraListSeparator,
  CognaraNextPage,
  cognaraNextPageOf,
} from '../CognaraPanel';
import { CognaraStateResult, useCognaraErrorState } from '../cognaraStates';

/** The least money first, the best results first. */
const DIRECTIONS = {
  [CognaraTemplateSort.Default]: undefined,
  [CognaraTemplateSort.RecommendedCapital]: SortDirection.GreatestLast,
  [CognaraTemplateSort.MinCapital]: SortDirection.GreatestLast,
  [CognaraTemplateSort.WinRate]: SortDirection.GreatestFirst,
  [CognaraTemplateSort.EstimatedRoi]: SortDirection.GreatestFirst,
};

/**
 * Receives the current sort as its payload and resolves with the picked one. The options come
 * straight from the enum, in its order, so a new sort appears here by itself but also needs an
 * entry in DIRECTIONS.
 */
function CognaraTemplatesSortModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<CognaraTemplateSort, CognaraTemplateSort>) {
  const options = Object.values(CognaraTemplateSort).map((key) => ({
    key,
    label: cognaraTemplateSortTitle(key),
  }));
  return (
    <ModalSelect
      onClose={onReject}
      onSelect={onResolve}
      options={options}
      testID="CognaraTemplatesSortModal"
      title={t('cognara.templates.sort.title')}
      value={payload}
    />
  );
}

/** Shows the tour's first step, once. Each run reports its start and at most one way of leaving. */
function useTemplatesTour(onContinue: () => void) {
  const tooltip = useTooltip();
  // Lets the effect call the newest callback without depending on it. The callback is a new
  // function on each render and reads the loaded templates; captured at mount it would still see
  // none, and as a dependency it would tear down and rebuild the tour on every render.
  const tourContinue = useEffectEvent(onContinue);
  useEffect(() => {
    const tour = tooltip.current;
    if (!tour) return;
    const { Destroy, Interrupted } = CognaraCaptureOnboardingAction;
    // Belongs to one run of the effect and is true from the start event until the first way of
    // leaving. The handlers use it to tell an interruption from a stop that follows a button
    // press.
    let isRunning = false;
    // The tour is marked as shown when it starts, not when it ends, so one that was interrupted
    // doesn't come back on the next visit.
    const handleStart = () => {
      isRunning = true;
      cognaraStoreActions().setTemplatesTourShown();
      cognaraCaptureOnboardingTourStart();
    };
    // Clears the flag first, because stopping the tour sets off the stop handler, which would
    // otherwise report an interruption as well. Close is reported as Destroy and goes no further;
    // any other action stops the tour and continues to the preview.
    const handleAction = ({ action }: { action: TooltipAction }) => {
      isRunning = false;
      if (action === TooltipAction.Close)
        return cognaraCaptureOnboardingStepClick(CognaraOnboardingStep.Strategies, Destroy);
      tour.stop();
      tourContinue();
    };
    // Reports only when the tour ends without an action, for example when the screen goes away. A
    // second call does nothing, as the flag is already false.
    const handleStop = () => {
      if (isRunning)
        cognaraCaptureOnboardingStepClick(CognaraOnboardingStep.Strategies, Interrupted);
      isRunning = false;
    };
    // The listeners are attached before the start below, so the start event can't be missed.
    tour.events.on('start', handleStart);
    tour.events.on('action', handleAction);
    tour.events.on('stop', handleStop);
    // Reads the store once without subscribing, so setting the flag in handleStart doesn't cause a
    // render or run the effect again.
    if (!cognaraStore.getState().wasTemplatesTourShown) tour.start();
    // The stop handler is detached and then called by hand before the tour is stopped. Leaving
    // mid-tour is thus reported once, without relying on an event that arrives during unmounting.
    return () => {
      tour.events.off('start', handleStart);
      tour.events.off('action', handleAction);
      tour.events.off('stop', handleStop);
      handleStop();
      tour.stop();
    };
  }, [tooltip]);
  return tooltip;
}

export function CognaraTemplatesList() {
  const navigation = useNavigation();
  const [sortBy, setSortBy] = useState<CognaraTemplateSort>(CognaraTemplateSort.Default);
  // The default sort has no direction, so it is passed as undefined and the order is left to the
  // server.
  const list = useQueryInfinite(cognaraTemplatesQuery({ direction: DIRECTIONS[sortBy], sortBy }));
  const errorState = useCognaraErrorState([list]);
  const metaOf = useCognaraCardMeta();
  // Undefined until the first page arrives, and an empty array when the pages hold nothing. The
  // placeholder choice below rests on this difference.
  const templates = list.data?.pages.flatMap(({ data }) => data);
  // If the user continues before a template has loaded, or the list is empty, there is nothing to
  // open and the tour simply ends. Only this path passes withTour; a press on a card opens the
  // preview without it.
  const tooltip = useTemplatesTour(() => {
    const templateId = templates?.[0]?.templateId;
    if (templateId) navigation.navigate('CognaraTemplatePreview', { templateId, withTour: true });
  });

  const empty = templates ? (
    <CognaraStateResult
      face={CognaraFace.Empty}
      text={t('cognara.templates.empty.text')}
      title={t('cognara.templates.empty.title')}
    />
  ) : (
    <CognaraBones count={5} height={158} />
  );
  // An error takes the place of the whole list, but the sort button above remains usable. Keying
  // the list by the sort mounts a new one on each change, so it begins at the top and not at the
  // old scroll position. Only the first card is marked as the onboarding step, matching the
  // template that the tour opens.
  return (
    <TooltipProvider ref={tooltip}>
      <View style={styles.head}>
        <Text color="textHint" style={styles.hint} variant="body-s">
          {t('cognara.templates.hint')}
        </Text>
        <ButtonSimple
          Button={ButtonPlainPrimary}
          IconLeft={ArrowUpDown}
          onPress={() => modalPresent(CognaraTemplatesSortModal, sortBy).then(setSortBy)}
          size="s"
          testID="CognaraTemplatesSort"
          text={cognaraTemplateSortTitle(sortBy)}
        />
      </View>
      {errorState ?? (
        <BaseFlashList
          contentContainerStyle={styles.list}
          data={templates}
          ItemSeparatorComponent={CognaraListSeparator}
          key={sortBy}
          keyExtractor={({ templateId }) => templateId}
          ListEmptyComponent={empty}
          ListFooterComponent={<CognaraNextPage list={list} />}
          onEndReached={cognaraNextPageOf(list)}
          onEndReachedThreshold={0.5}
          renderItem={({ index, item: { card, templateId } }) => (
            <CognaraChatCard
              card={card}
              isOnboardingStep={index === 0}
              meta={metaOf(card)}
              onPress={() => navigation.navigate('CognaraTemplatePreview', { templateId })}
            />
          )}
          showsVerticalScrollIndicator={false}
          testID="CognaraTemplatesList"
          toSides
          withRefresh
        />
      )}
    </TooltipProvider>
  );
}

const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingBottom: SPACE.m },
  hint: { flex: 1 },
  list: { paddingBottom: SPACE.l },
});
