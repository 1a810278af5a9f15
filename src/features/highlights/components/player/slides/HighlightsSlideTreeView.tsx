import { ScrollView, View } from 'react-native';
import { useStore } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type {
  HighlightsRecord,
  HighlightsSlideRecord,
  HighlightsTreeRecord,
} from '../../../core/api/highlights';
import { highlightsStore } from '../../../core/highlightsStore';
import { highlightsStepTexts } from '../../../utils/highlightsTexts';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsFrame } from '../highlightsFrame';
import { highlightsShareLevel } from '../share/highlightsShare';
import { HighlightsTreeStage } from '../tree/HighlightsTreeStage';
import { HighlightsSlideColumn } from './slidePieces';

type HighlightsSlideTreeViewProps = {
  highlights: HighlightsRecord;
  slide: HighlightsSlideRecord;
  tree: HighlightsTreeRecord;
  onSharingChange: (isSharing: boolean) => void;
};

export function HighlightsSlideTreeView({ tree }: HighlightsSlideTreeViewProps) {
  const { t } = useTranslation();
  const { scale } = useHighlightsFrame();
  const isLit = useStore(highlightsStore, (state) => state.isTreeLit);
  return (
    <>
      <HighlightsTreeStage
        count={tree.steps.length}
        isLit={isLit}
        knobLabel={t('highlights.tree.knob')}
        level={highlightsShareLevel(isLit, tree)}
        onLight={highlightsStore.getState().lightTree}
      />
      <HighlightsSlideColumn>
        <HighlightsText color="white" size={36}>
          {t(isLit ? 'highlights.tree.lit.title' : 'highlights.tree.title')}
        </HighlightsText>
        {isLit ? (
          <ScrollView>
            {tree.steps.map(({ step }) => (
              <View key={step} style={{ height: 64 * scale }}>
                <HighlightsText color="white" size={16}>
                  {(highlightsStepTexts(step, t) || { title: '' }).title}
                </HighlightsText>
              </View>
            ))}
          </ScrollView>
        ) : null}
      </HighlightsSlideColumn>
    </>
  );
}
