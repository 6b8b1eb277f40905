/** Copies a text, also in old web views. False when there is no text or the browser refuses. */
export function copyToClipboard(text: string | null | undefined): boolean {
  return text ? copyByEvent(text) : false;
}

/** Begins to copy a text that comes later. False when the browser can't do that or refuses, or when no text comes. */
export async function copyPromised(text: Promise<string>): Promise<boolean> {
  const type = 'text/plain';
  const content = text.then((known) => (known ? new Blob([known], { type }) : Promise.reject(new Error('Nothing to copy'))));
  try {
    await navigator.clipboard.write([new ClipboardItem({ [type]: content })]);
    return true;
  } catch {
    // Some browsers only take a text that is there.
    return content
      .then(async () => navigator.clipboard.writeText(await text))
      .then(
        () => true,
        () => false,
      );
  }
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
