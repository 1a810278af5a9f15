/** About two seconds at 60 frames a second. */
const FRAMES_MAX = 121;

/** The first step that `find` gives, now or on one of the next frames; nothing when none comes. */
export async function tooltipWaitForStep<Step>(
  find: () => Step | undefined,
): Promise<Step | undefined> {
  let step = find();
  for (let frame = 0; step === undefined && frame < FRAMES_MAX; frame += 1) {
    await new Promise(requestAnimationFrame);
    step = find();
  }
  return step;
}
