/** Copies a text, also in old web views. False when there is no text or the browser refuses. */
export function copyToClipboard(text: string | null | undefined): boolean {
  if (!text) return false;
  if (isSafari()) return copySelected(text);

  const { clipboardData } = window as { clipboardData?: { setData(format: string, text: string): boolean } };
  return clipboardData ? clipboardData.setData('Text', text) : copyByEvent(text);
}

function isSafari(): boolean {
  return /^(?:(?!chrome|android).)*safari|ipad|ipod|iphone/i.test(navigator.userAgent);
}

/** Safari copies only a text that is selected. */
function copySelected(text: string): boolean {
  const area = document.createElement('textarea');
  area.value = text;
  area.readOnly = true;
  area.contentEditable = 'true';
  area.style.cssText = 'position: fixed; top: 0; left: 0; width: 10000px; height: 10000px; z-index: 10; opacity: 0';
  document.body.append(area);
  try {
    const range = document.createRange();
    range.selectNodeContents(area);
    const selection = getSelection();
    selection?.removeAllRanges();
    selection?.addRange(range);
    area.setSelectionRange(0, 999999);
    return runCopy();
  } finally {
    area.remove();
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
