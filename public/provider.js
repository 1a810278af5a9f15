// Hands the company's answer to the window of the app that waits for it. Nobody else hears it, and it
// doesn't stay in the address.
new BroadcastChannel('providerSignIn').postMessage(location.hash.slice(1));
history.replaceState(null, '', location.pathname);
const texts = { uk: 'Це вікно можна закрити.', zh: '您可以关闭此窗口。' };
document.body.textContent = texts[navigator.language.slice(0, 2)] ?? document.body.textContent;
close();
