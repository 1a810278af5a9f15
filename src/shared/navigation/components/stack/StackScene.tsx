import { NavigationProvider } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { inertProps, restingStyle } from '#/platform/focus';
import { DrawingBoundary } from '#/shared/designSystem/components/result/DrawingBoundary';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { HeaderHeightContext, HeaderShownContext } from '../../core/headerContexts';
import { StackCanGoBackContext } from '../../core/StackCanGoBackContext';
import type { StackAnimation } from '../../core/StackScreenOptions';
import type { StackDescriptor } from './StackDescriptor';
import { StackHeader, useStackHeaderHeight } from './StackHeader';
import { useSceneFocus } from './useSceneFocus';
import { type StackMotionRole, useStackMotion } from './useStackMotion';

type StackSceneProps = {
  descriptor: StackDescriptor;
  /** Absent once the screen has left the stack. */
  canGoBack: boolean | undefined;
  isFocused: boolean;
  /** Another screen lies over it and leaves nothing of it in sight. */
  isHidden: boolean;
  role: StackMotionRole | undefined;
  /** Of the screen that moves over the other. */
  animation: StackAnimation;
  onMotionEnd: () => void;
};

/** A part of a header that fails takes neither its screen with it nor the way back. */
const NO_PARTS = { headerLeft: undefined, headerRight: undefined, headerTitle: '' };

/** One screen of the stack with its header. */
export function StackScene(props: StackSceneProps) {
  const { descriptor, isFocused, isHidden, role, animation, onMotionEnd } = props;
  const { navigation, options, render, route } = descriptor;
  const { contentStyle, headerShown = true } = options;
  const headerHeight = useStackHeaderHeight();
  // A screen that leaves stays as it was.
  const [canGoBack, setCanGoBack] = useState(props.canGoBack ?? false);
  if (props.canGoBack !== undefined && props.canGoBack !== canGoBack) setCanGoBack(props.canGoBack);
  const view = useStackMotion(role, animation, onMotionEnd);
  useSceneFocus(view, isFocused, role);

  return (
    <View {...inertProps(!isFocused)} ref={view} style={[styles.scene, restingStyle(isHidden)]}>
      <StackCanGoBackContext value={canGoBack}>
        {headerShown && (
          <NavigationProvider navigation={navigation} route={route}>
            <DrawingBoundary
              fallback={() => (
                <StackHeader canGoBack={canGoBack} options={{ ...options, ...NO_PARTS }} />
              )}
            >
              <StackHeader canGoBack={canGoBack} options={options} />
            </DrawingBoundary>
          </NavigationProvider>
        )}
        <HeaderShownContext value={headerShown}>
          <HeaderHeightContext value={headerShown ? headerHeight : 0}>
            <View style={[styles.content, contentStyle]}>{render()}</View>
          </HeaderHeightContext>
        </HeaderShownContext>
      </StackCanGoBackContext>
    </View>
  );
}

const styles = Styles.create({
  scene: { ...Styles.absoluteFill, boxShadow: '0 0 24px rgba(0, 0, 0, 0.15)' },
  content: { flex: 1 },
});
