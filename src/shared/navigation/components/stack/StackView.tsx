/*
 * Turns the navigator's state into a pile of scenes and runs the motion between two of them. The
 * track holds the keys in the stack, the keys still drawn and the current motion, so a screen that
 * has left the state can stay until its motion ends. New descriptors move the track on, and the
 * end of the moving scene's motion settles it. Both screens of a motion hear of its start and end
 * through onTransition.
 */
import type { ParamListBase, StackNavigationState } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import type { StackEvents } from '../../core/StackScreenOptions';
import type { StackDescriptor } from './StackDescriptor';
import { StackScene } from './StackScene';
import {
  type StackMotion,
  stackTrackEnd,
  stackTrackLowest,
  stackTrackNext,
  stackTrackStart,
} from './stackTrack';
import type { StackMotionRole } from './useStackMotion';

type TransitionTell = (type: keyof StackEvents, key: string, isClosing: boolean) => void;

type StackViewProps = {
  state: StackNavigationState<ParamListBase>;
  descriptors: Record<string, StackDescriptor>;
  onTransition: TransitionTell;
};

/**
 * When b leaves a stack of a and b, b gets 'leave' and a gets 'uncovered'; when b comes, they get
 * 'enter' and 'covered'. Other screens, and all of them at rest, get no role.
 */
function roleOf(key: string, motion: StackMotion | null): StackMotionRole | undefined {
  if (key === motion?.key) return motion.isLeaving ? 'leave' : 'enter';
  if (key === motion?.under) return motion.isLeaving ? 'uncovered' : 'covered';
  return undefined;
}

/** Tells both screens of a motion that it begins and that it has ended. */
function useTransitionEvents(motion: StackMotion | null, firstKey: string, tell: TransitionTell) {
  // Read through a ref, so a new callback on each render doesn't run the effects again and repeat
  // their events.
  const latestTell = useTrackingRef(tell);
  // Kept from the first render, so later changes of the stack don't send this event again.
  const [first] = useState(firstKey);

  // The first screen is there at once.
  useEffect(() => {
    latestTell.current('transitionEnd', first, false);
  }, [first, latestTell]);

  useEffect(() => {
    if (!motion) return undefined;
    // The screen beneath gets the opposite flag: while one screen enters, the one it covers is
    // told that it is closing.
    const tellBoth = (type: keyof StackEvents) => {
      latestTell.current(type, motion.key, motion.isLeaving);
      latestTell.current(type, motion.under, !motion.isLeaving);
    };
    tellBoth('transitionStart');
    // As the cleanup, this also runs when another motion takes over or the stack unmounts, so each
    // start is followed by its end, and before the next start.
    return () => tellBoth('transitionEnd');
  }, [motion, latestTell]);
}

/** Draws the screens of a stack one over the other, and their coming and going. */
export function StackView({ state, descriptors, onTransition }: StackViewProps) {
  const keys = state.routes.map(({ key }) => key);
  const [source, setSource] = useState(descriptors);
  const [track, setTrack] = useState(() => stackTrackStart(keys, descriptors));
  // Set during render, so React renders again with the new track before anything is drawn from the
  // old one. Storing the source first ends the loop, as the next pass finds it equal.
  if (source !== descriptors) {
    setSource(descriptors);
    setTrack(stackTrackNext(track, keys, descriptors));
  }
  const { drawn, motion } = track;
  // Scenes at a lower index than this are passed as hidden.
  const lowest = stackTrackLowest(track);
  useTransitionEvents(motion, keys.at(-1)!, onTransition);
  const view = useRef<View>(null);
  useTouchPause(view, keys.at(-1), TouchPause.Moving);

  return (
    <View ref={view} style={{ flex: 1, overflow: 'hidden' }}>
      {drawn.map((key, index) => (
        <StackScene
          animation={motion?.animation ?? 'none'}
          canGoBack={track.keys.includes(key) ? key !== track.keys[0] : undefined}
          descriptor={track.descriptors[key]!}
          isFocused={key === track.keys.at(-1)}
          isHidden={index < lowest}
          key={key}
          onMotionEnd={() => {
            // Only the moving screen may end the motion, not the one beneath it. Passing the
            // function itself lets it work on the latest track rather than the one of this render.
            if (key === motion?.key) setTrack(stackTrackEnd);
          }}
          role={roleOf(key, motion)}
        />
      ))}
    </View>
  );
}
