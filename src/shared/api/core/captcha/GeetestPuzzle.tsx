/*
 * Draws a puzzle whose piece moves along a strip as the handle below is dragged. Positions are
 * fractions from 0 to 1 and become points only when drawn or compared. Dropping the piece close
 * enough to the gap reports where it was left; any other drop sends it back to the start.
 */
import ChevronsRight from 'lucide-react-native/icons/chevrons-right';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { pointerDragListen } from '#/platform/pointerDrag';
import { Icon } from '#/shared/designSystem/components/icon/Icon';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { useStyles } from '#/shared/designSystem/core/style/useStyles';
import { t } from '#/shared/localization/t';

/**
 * The piece and the handle are equally wide, so both travel 280 - 48 = 232 points and stay
 * aligned. With different widths they would drift apart on the way.
 */
const WIDTH = 280;
const PIECE = 48;
const HANDLE = 48;

/** How far off the piece may be left, in points. */
const TOLERANCE = 6;

type GeetestPuzzleProps = {
  /** From 0 (left) to 1 (right). */
  gap: number;
  /**
   * Gets the place where the piece was left, which may differ slightly from `gap`.
   */
  onSolve: (position: number) => void;
};

/** A strip with a gap, and a piece that follows the handle below it. */
export function GeetestPuzzle({ gap, onSolve }: GeetestPuzzleProps) {
  const styles = useStyles(stylesSheet);
  const [position, setPosition] = useState(0);
  const handle = useRef<View>(null);

  const drop = useEffectEvent((at: number) => {
    // The difference is turned into points first. With the gap at 0.5, a drop at 0.525 is 5.8
    // points off and counts; one at 0.53 is almost 7 off and doesn't.
    if (Math.abs(at - gap) * (WIDTH - PIECE) <= TOLERANCE) onSolve(at);
    else setPosition(0);
  });
  useEffect(() => {
    // Kept beside the state because the listeners are attached once: `position` in this closure
    // would stay at its first value, and `onEnd` needs the latest.
    let at = 0;
    const onMove = (distance: number) => {
      // A drag of 116 points gives 116 / 232 = 0.5. Dragging left of the start stays at 0, and
      // beyond the track at 1.
      at = Math.min(Math.max(distance / (WIDTH - HANDLE), 0), 1);
      setPosition(at);
    };
    const handlers = { onStart: () => onMove(0), onMove, onEnd: () => drop(at) };
    // What this returns serves as the effect's cleanup, so it has to be the function that stops
    // listening.
    return pointerDragListen(handle.current, handlers, { isSideways: true });
  }, []);

  return (
    <View style={styles.container}>
      <View style={styles.strip}>
        <View style={[styles.gap, { left: gap * (WIDTH - PIECE) }]} />
        <View style={[styles.piece, { left: position * (WIDTH - PIECE) }]} />
      </View>
      <View style={styles.track}>
        <View
          ref={handle}
          role="slider"
          aria-label={t('captcha.geetest.text')}
          aria-valuenow={Math.round(position * 100)}
          testID="GeetestHandle"
          style={[styles.handle, { left: position * (WIDTH - HANDLE) }]}
        >
          <Icon Icon={ChevronsRight} color="accentWhite" />
        </View>
      </View>
    </View>
  );
}

const stylesSheet = Styles.create(({ theme: { color } }) => ({
  container: { width: WIDTH, gap: 16 },
  strip: {
    height: 96,
    borderRadius: 12,
    backgroundColor: color.accentBlueA20,
    justifyContent: 'center',
  },
  gap: {
    position: 'absolute',
    width: PIECE,
    height: PIECE,
    borderRadius: 8,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: color.textHint,
    backgroundColor: color.bgLayer1,
  },
  piece: {
    position: 'absolute',
    width: PIECE,
    height: PIECE,
    borderRadius: 8,
    backgroundColor: color.accentBlue,
  },
  track: { height: HANDLE, borderRadius: 12, backgroundColor: color.bgLayer2 },
  handle: {
    position: 'absolute',
    width: HANDLE,
    height: HANDLE,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.buttonPrimary,
  },
}));
