/** Copies a text, also in old web views. False when there is no text or the browser refuses. */
export function copyToClipboard(text: string | null | undefined): boolean {
  return text ? copyByEvent(text) : false;
}

function copyByEvent(text: string): boolean {
  const fill = (event: ClipboardEvent) => {
    event.clipboardData?.setData('text/plain', text);
    event.preventDefault();
  };
  document.addEventListener('copy', fill, { once: true });
  const isCopied = runCopy();
  if (!isCopied) document.removeEventListener('copy', fill);
  return isCopied;
}

/** During a tap the old command works without asking for a permission, unlike the new clipboard API. */
function runCopy(): boolean {
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  }
}
