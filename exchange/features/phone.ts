/*
 * Serves a single page that shows the app in an iframe with the size and round corners of a phone.
 */
import type { Routes } from '../server/routes';

/**
 * The script stands before the iframe, so a window narrower than 600px moves on to the app itself.
 * That also holds inside the 390px frame, which therefore can't nest this page. The height gives
 * way in low windows: one of 700px gets a frame of 652px.
 */
const PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Korvex</title>
<style>
  html { height: 100%; background: #1b1c20 }
  body { min-height: 100%; margin: 0; display: grid; place-items: center }
  iframe {
    display: block; width: 390px; height: min(844px, calc(100vh - 48px)); border: 0; background: #000;
  }
  div { position: relative }
  /* Over the app: Chromium clips nothing round in a frame that has round corners itself. */
  div::after {
    content: ''; position: absolute; inset: 0; border-radius: 44px; pointer-events: none;
    box-shadow: 0 0 0 10px #000, 0 0 0 11px #3a3c42, 0 0 0 20px #1b1c20;
  }
</style>
<script>if (innerWidth < 600) location.replace('/')</script>
<div><iframe src="/" title="The app" allow="clipboard-read; clipboard-write; camera; publickey-credentials-get; publickey-credentials-create"></iframe></div>
`;

/** The app in a window of a phone's size, for people who open it on a computer. */
export function phoneRoutes({ get }: Routes) {
  get('/dev/phone', ({ reply }) => reply.type('text/html; charset=utf-8').send(PAGE));
}
