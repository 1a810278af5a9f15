import type { Routes } from '../server/routes';

const PAGE = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Korvex</title>
<style>
  html { height: 100%; background: #1b1c20 }
  body { min-height: 100%; margin: 0; display: grid; place-items: center }
  iframe {
    width: 390px; height: min(844px, calc(100vh - 48px)); border: 0; border-radius: 44px;
    background: #000; box-shadow: 0 0 0 10px #000, 0 0 0 11px #3a3c42, 0 24px 64px #0008;
  }
</style>
<script>if (innerWidth < 600) location.replace('/')</script>
<iframe src="/" title="The app" allow="clipboard-read; clipboard-write; camera; publickey-credentials-get; publickey-credentials-create"></iframe>
`;

/** The app in a window of a phone's size, for people who open it on a computer. */
export function phoneRoutes({ get }: Routes) {
  get('/dev/phone', ({ reply }) => reply.type('text/html; charset=utf-8').send(PAGE));
}
