/*
 * Draws the scenes of the opened tabs on top of each other, with only the focused one active. The
 * navigation state gives the focused key, and a local list remembers which keys have been in
 * front, so a scene stays mounted after the user leaves it. Scenes that aren't focused are made
 * inert and given the resting style.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { inertProps, restingStyle } from '#/platform/focus';
import { pageNameProps } from '#/platform/pageTitle';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import type { TabDescriptors, TabState } from './TabScreenOptions';

/** Draws the tab in front. Others are made when first opened, and kept as they were left. */
export function TabView({ state, descriptors }: { state: TabState; descriptors: TabDescriptors }) {
  const focusedKey = state.routes[state.index]!.key;
  const [opened, setOpened] = useState([focusedKey]);
  // React repeats the render at once when state is set here; the includes check stops it from
  // looping.
  if (!opened.includes(focusedKey)) setOpened([...opened, focusedKey]);

  const view = useRef<View>(null);
  useTouchPause(view, focusedKey, TouchPause.Standing);

  return (
    <View ref={view} style={styles.view}>
      {state.routes.map(({ key }) => {
        const isFocused = key === focusedKey;
        return isFocused || opened.includes(key) ? (
          <View
            {...inertProps(!isFocused)}
            {...pageNameProps(descriptors[key]!.options.title)}
            key={key}
            style={[styles.scene, restingStyle(!isFocused)]}
          >
            {descriptors[key]!.render()}
          </View>
        ) : null;
      })}
    </View>
  );
}

const styles = Styles.create({
  view: { flex: 1 },
  scene: { ...Styles.absoluteFill },
});
