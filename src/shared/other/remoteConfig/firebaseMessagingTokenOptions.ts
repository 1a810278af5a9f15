// Not used yet: for the token of push messages, once the phone gets them through the store's service.
import { envFirebaseProject, envFirebaseProjectConfig } from '#/shared/env/utils/envServices';
import { firebaseAppForProject } from './firebaseAppForProject';

/** Whom to ask for the push token of the project in force. */
export async function firebaseMessagingTokenOptions(): Promise<{
  appName: string;
  senderId?: string;
}> {
  const project = envFirebaseProject();
  const { name, options } = await firebaseAppForProject(project);
  return {
    appName: name,
    senderId: options.messagingSenderId ?? envFirebaseProjectConfig(project)?.messagingSenderId,
  };
}
