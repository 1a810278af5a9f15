import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { inertProps } from '#/platform/focus';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { TabDescriptors, TabState } from './TabScreenOptions';

/** Draws the tab in front. Others are made when first opened, and kept as they were left. */
export function TabView({ state, descriptors }: { state: TabState; descriptors: TabDescriptors }) {
  const focusedKey = state.routes[state.index]!.key;
  const [opened, setOpened] = useState([focusedKey]);
  if (!opened.includes(focusedKey)) setOpened([...opened, focusedKey]);

  return (
    <View style={styles.view}>
      {state.routes.map(({ key }) => {
        const isFocused = key === focusedKey;
        return isFocused || opened.includes(key) ? (
          <View {...inertProps(!isFocused)} key={key} style={[styles.scene, !isFocused && hidden]}>
            {descriptors[key]!.render()}
          </View>
        ) : null;
      })}
    </View>
  );
}

/** Neither laid out nor painted, but with its sizes and scrolled places kept for its return. */
const hidden = { contentVisibility: 'hidden' } as ViewStyle;

const styles = Styles.create({
  view: { flex: 1 },
  scene: { ...Styles.absoluteFill },
});
