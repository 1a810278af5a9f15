import { useEffect, useState } from 'react';
import { isLiteMode } from '#/features/lite/utils/appMode/isLiteMode';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationIsTransitioned } from '#/shared/navigation/core/useNavigationIsTransitioned';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { HighlightsPlayer } from '../components/player/HighlightsPlayer';
import { HighlightsSparkSpritesContext } from '../components/player/highlightsContexts';
import { useHighlightsSparkSpritesMake } from '../components/player/ornaments/highlightsTextures';
import { HighlightsTreeTexturesProvider } from '../components/player/tree/highlightsTreeTextures';
import { highlightsQuery, highlightsTreeQuery } from '../core/api/highlights';
import { highlightsForRegion, highlightsTreeForRegion } from '../core/highlightsForRegion';

export function HighlightsScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const features = useAppFeatures();
  const isLoggedIn = useIsLoggedIn();
  const highlights = useQuery(highlightsQuery());
  const tree = useQuery(highlightsTreeQuery());
  const sprites = useHighlightsSparkSpritesMake();
  const [isTreeNeeded, setIsTreeNeeded] = useState(false);
  const isOpened = useIsShown();

  // By the next time the user may have taken a step.
  useEffect(() => () => void queryInvalidate(highlightsTreeQuery()), []);

  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (highlights.isLoading || tree.isLoading) return <ScreenStateLoading />;
  const story = highlights.data && highlightsForRegion(highlights.data, features);
  if (!story?.slides.length || !tree.data) {
    return (
      <ScreenStateNotFound
        Screen={Screen}
        text={t('highlights.error.text')}
        title={t('highlights.error.title')}
      />
    );
  }
  return (
    <HighlightsSparkSpritesContext value={sprites}>
      <HighlightsTreeTexturesProvider isNeeded={isTreeNeeded}>
        <HighlightsPlayer
          highlights={story}
          isOpened={isOpened}
          onClose={() => navigation.goBack()}
          onTreeNeeded={setIsTreeNeeded}
          tree={highlightsTreeForRegion(tree.data, features, isLiteMode())}
        />
      </HighlightsTreeTexturesProvider>
    </HighlightsSparkSpritesContext>
  );
}

/** True from the end of the screen's opening movement on. */
function useIsShown(): boolean {
  const isTransitioned = useNavigationIsTransitioned();
  const [isShown, setIsShown] = useState(() => isTransitioned.get());
  useEffect(() => {
    const see = () => isTransitioned.get() && setIsShown(true);
    see();
    return isTransitioned.listen(see);
  }, [isTransitioned]);
  return isShown;
}
