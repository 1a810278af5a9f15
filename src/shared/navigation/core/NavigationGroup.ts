import type { ReactNode } from 'react';
import type { Translator } from '#/shared/localization/t';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';

type NavigationGroupContext = { features: FeatureMap; t: Translator };

/**
 * The screens that a feature adds to the root stack, made with `stackScreen`, alone or inside a
 * `StackGroup`; nothing when the feature isn't offered.
 */
export type NavigationGroup = (context: NavigationGroupContext) => ReactNode;
