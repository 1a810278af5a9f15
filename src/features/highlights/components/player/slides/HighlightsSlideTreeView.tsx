import { ScrollView, View } from 'react-native';
import { Pressable, useStore } from '#/shared/designSystem';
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
      ) : (
        <Pressable onPress={() => highlightsStore.getState().lightTree()} testID="Highlights/Knob">
          <HighlightsText color="white" size={16}>
            {t('highlights.tree.knob')}
          </HighlightsText>
        </Pressable>
      )}
    </HighlightsSlideColumn>
  );
}
