/*
 * Plays the looped score while `isPlaying` is true, rests it otherwise, and keeps one `Music` in a
 * ref until unmounting.
 */
import { useEffect, useRef } from 'react';
import { type Music, musicLoop } from '#/platform/music';
import { HIGHLIGHTS_SCORE, HIGHLIGHTS_SCORE_SECONDS } from '../../art/score';

/** The story's music, which is made when it is first heard. */
export function useHighlightsMusic(isPlaying: boolean): void {
  const music = useRef<Music>(null);
  useEffect(() => {
    if (!isPlaying) {
      music.current?.rest();
      return;
    }
    if (!music.current) music.current = musicLoop(HIGHLIGHTS_SCORE, HIGHLIGHTS_SCORE_SECONDS);
    music.current.play();
  }, [isPlaying]);
  // Separate from the effect above, whose cleanup would close the music at each pause.
  useEffect(
    () => () => {
      music.current?.close();
      music.current = null;
    },
    [],
  );
}
