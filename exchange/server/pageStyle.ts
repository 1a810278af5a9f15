/** What all pages of the exchange share: the app's typeface, colours and controls. */
export const PAGE_STYLE = `  @font-face { font-family: Inter; font-weight: 400 700; font-display: swap; src: url(/fonts/inter-cyrillic.woff2) format("woff2"); unicode-range: U+0400-045F, U+0490-0491, U+2116; }
  @font-face { font-family: Inter; font-weight: 400 700; font-display: swap; src: url(/fonts/inter-latin.woff2) format("woff2"); unicode-range: U+0000-00FF, U+2000-206F, U+20AC, U+2212; }
  :root { color-scheme: light dark; --page: light-dark(#f1f5f9, #09090b); --layer: light-dark(#fff, #18181b); --head: light-dark(#000, #fff); --text: light-dark(#000000b3, #ffffffb3); --hint: light-dark(#00000080, #ffffff80); --border: light-dark(#00000033, #ffffff33); --quiet: light-dark(#0000000d, #ffffff0d); --link: light-dark(#2563eb, #3b82f6); --error: light-dark(#be202a, #f87171); }
  * { box-sizing: border-box; }
  @media (width < 600px) { * { scrollbar-width: none; } }
  [hidden] { display: none !important; }
  html { background: var(--page); color: var(--text); font: 400 16px/1.5 Inter, system-ui, sans-serif; -webkit-text-size-adjust: 100%; }
  body { max-width: 40rem; margin: 0 auto; padding: 24px 16px 32px; overflow-wrap: anywhere; }
  h1, h2, h3 { margin: 0; color: var(--head); font-weight: 600; line-height: 1.25; }
  h1 { margin-bottom: 16px; font-size: 24px; }
  h2 { margin-top: 24px; font-size: 18px; }
  p { margin: 8px 0; }
  a { color: var(--link); }
  article, li:has(> a) { margin: 12px 0; padding: 16px; border-radius: 16px; background: var(--layer); }
  article > * { margin: 0; }
  article > * + * { margin-top: 4px; }
  article > h2 { font-size: 16px; }
  ul:has(> li > a) { margin: 16px 0; padding: 0; list-style: none; }
  li > a { display: block; margin: -16px; padding: 16px; color: var(--head); font-weight: 500; text-decoration: none; }
  label { display: block; margin-top: 16px; font-size: 14px; }
  input, select, textarea { display: block; width: 100%; min-height: 52px; margin-top: 6px; padding: 12px 16px; border: 1px solid var(--border); border-radius: 12px; background: var(--layer); color: var(--head); font: inherit; font-size: 16px; }
  input[type=file] { padding: 14px 16px; font-size: 14px; }
  ::file-selector-button { margin-right: 12px; padding: 4px 12px; border: 0; border-radius: 12px; background: var(--quiet); color: inherit; font: inherit; }
  input[type=checkbox], input[type=radio] { display: inline-block; width: auto; min-height: 0; margin: 0 8px 0 0; }
  :is(a, button, input, select, textarea):focus-visible { outline: 2px solid var(--link); outline-offset: 1px; }
  button { display: block; width: 100%; min-height: 48px; margin-top: 12px; padding: 12px 24px; border: 0; border-radius: 24px; background: var(--head); color: light-dark(#fff, #000); font: inherit; font-weight: 500; cursor: pointer; }
  :is(label, input) + button { margin-top: 24px; }
  button.second, article button { background: var(--quiet); color: var(--head); }
  button:disabled { opacity: 0.5; }
  .quiet { color: var(--hint); font-size: 14px; }
  .total { margin: 8px 0; color: var(--head); font-size: 32px; font-weight: 600; }
  .code { color: var(--head); font: 600 24px ui-monospace, monospace; letter-spacing: 0.1em; }
  .pair { display: flex; gap: 12px; }
  .pair > * { flex: 1; }
  [role=alert] { color: var(--error); }`;
