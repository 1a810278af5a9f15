import { useEffect, useState } from 'react';
import { envServer } from '#/shared/env/utils/envServer';
import { BackSocket } from '../socketEvent/BackSocket';
import { BackSocketWebSocket } from '../socketEvent/BackSocketWebSocket';
import { socketBackInit } from '../socketEvent/socketBack';
import { socketsWatch } from './socketsWatch';

/** Installs the event socket during the root's first render, before a session can open it. */
export function useSocketGlobalHookBeforeInit(): void {
  useState(() =>
    socketBackInit(() => new BackSocket(new BackSocketWebSocket(envServer().socketEvent))),
  );
  useEffect(socketsWatch, []);
}
