import { HeaderHeightContext, HeaderShownContext } from '@react-navigation/elements';
import { NavigationProvider } from '@react-navigation/native';
import { View, type ViewStyle } from 'react-native';
import { inertProps } from '#/platform/focus';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { StackAnimation } from '../../core/StackScreenOptions';
import type { StackDescriptor } from './StackDescriptor';
import { StackHeader, useStackHeaderHeight } from './StackHeader';
import { type StackMotionRole, useStackMotion } from './useStackMotion';

type StackSceneProps = {
  descriptor: StackDescriptor;
  canGoBack: boolean;
  isFocused: boolean;
  /** Another screen lies over it and leaves nothing of it in sight. */
  isHidden: boolean;
  role: StackMotionRole | undefined;
  /** Of the screen that moves over the other. */
  animation: StackAnimation;
  onMotionEnd: () => void;
};

/** One screen of the stack with its header. */
export function StackScene(props: StackSceneProps) {
  const { descriptor, canGoBack, isFocused, isHidden, role, animation, onMotionEnd } = props;
  const { navigation, options, render, route } = descriptor;
  const { contentStyle, headerShown = true, presentation } = options;
  const headerHeight = useStackHeaderHeight();
  const view = useStackMotion(role, animation, onMotionEnd);

  return (
    <View
      {...inertProps(!isFocused)}
      ref={view}
      style={[
        styles.scene,
        isHidden && hidden,
        presentation !== 'transparentModal' && contentStyle,
      ]}
    >
      {headerShown && (
        <NavigationProvider navigation={navigation} route={route}>
          <StackHeader canGoBack={canGoBack} options={options} />
        </NavigationProvider>
      )}
      <HeaderShownContext.Provider value={headerShown}>
        <HeaderHeightContext.Provider value={headerShown ? headerHeight : 0}>
          <View style={[styles.content, contentStyle]}>{render()}</View>
        </HeaderHeightContext.Provider>
      </HeaderShownContext.Provider>
    </View>
  );
}

/**
 * The browser neither lays out nor paints it, but keeps its sizes and places: nothing has to be
 * measured or scrolled again when it comes back.
 */
const hidden = { contentVisibility: 'hidden' } as ViewStyle;

const styles = Styles.create({
  scene: { ...Styles.absoluteFill, overflow: 'hidden' },
  content: { flex: 1 },
});
