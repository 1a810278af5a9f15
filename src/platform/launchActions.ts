import { type PushFrames, pushFramesListen, pushStartGet } from './pushStream';

/** A shortcut of the app's icon, or another launcher, with the link that it leads to. */
type LaunchAction = { params: { href?: string; [name: string]: string | undefined } };

/** The action that started the app. */
export async function launchActionInitialGet(): Promise<LaunchAction | null> {
  return (await pushStartGet()).launch;
}

/** Hears of actions while the app runs. */
export function launchActionsListen(listener: (action: LaunchAction) => void): () => void {
  return pushFramesListen('launch', ({ params }: PushFrames['launch']) => listener({ params }));
}
