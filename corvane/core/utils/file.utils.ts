/** The file as a data URL ("data:…;base64,…"), or no text for no file. */
export function fileReadAsBase64(file?: File | Blob | null): Promise<string> {
  if (!file) return Promise.resolve('');
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

/** Only old Microsoft browsers have this function to save a file. */
type SavingNavigator = Navigator & { msSaveOrOpenBlob?: (blob: Blob, fileName: string) => boolean };

/** Lets the browser save an object under a name. */
export function fileSaveBlob(blob: Blob, fileName: string): void {
  const browser = navigator as SavingNavigator;
  if (browser.msSaveOrOpenBlob) {
    browser.msSaveOrOpenBlob(blob, fileName);
    return;
  }

  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = fileName;
  document.body.append(link);
  link.click();
  setTimeout(() => {
    link.remove();
    URL.revokeObjectURL(link.href);
  });
}

export function fileSaveData(data: BlobPart, fileName: string, mimeType: string): void {
  fileSaveBlob(new Blob([data], { type: mimeType }), fileName);
}

/** Internet Explorer can't save from a link, so the file is fetched for it. Other browsers follow the link. */
export function downloadFileIE(attachment: { URI: string; FileName: string }, event: Event): void {
  const browser = navigator as SavingNavigator;
  if (!browser.msSaveOrOpenBlob) return;

  event.stopPropagation();
  const request = new XMLHttpRequest();
  request.open('GET', attachment.URI);
  request.responseType = 'blob';
  request.onload = () => request.status === 200 && browser.msSaveOrOpenBlob?.(request.response, attachment.FileName);
  request.send();
}
