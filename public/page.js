// Runs before anything shows. A file of its own, since servers may forbid scripts within pages.
// The theme that the user chose may differ from the phone's.
try {
  const background = localStorage.getItem('page/background');
  if (background) document.documentElement.style.setProperty('--background', background);
} catch {
  // The browser keeps nothing for this site.
}
// Whoever clicks a button twice doesn't mean to mark the texts of the screen that it opens.
addEventListener('mousedown', (event) => {
  if (event.detail > 1 && !event.target.closest('input, textarea')) event.preventDefault();
});
