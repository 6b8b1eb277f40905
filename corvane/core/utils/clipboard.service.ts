import { Injectable } from '@angular/core';
import { firstValueFrom, Observable } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { copyPromised, copyToClipboard } from './clipboard.utils';

/** Copies a text and tells the user how it went. */
@Injectable({ providedIn: 'root' })
export class ClipboardService {
  constructor(private readonly _modal: IModalService) {}

  copyToClipboard(data?: string | null, successMessage?: string, errorMessage?: string): boolean {
    const isCopied = copyToClipboard(data);
    if (isCopied) this._modal.showSuccess(successMessage || 'Скопировано в буфер обмена');
    else this._modal.showError(errorMessage || 'Не удалось скопировать в буфер обмена');
    return isCopied;
  }

  /**
   * Copies a text that the bank has yet to tell, perhaps after a signature. Call it during the user's tap: an iPhone copies nothing that
   * begins later. Without a text nothing happens; the text's own failure is the caller's to show.
   */
  async copyWhenKnown(source: Observable<string>, successMessage?: string, errorMessage?: string): Promise<boolean> {
    const text = firstValueFrom(source, { defaultValue: '' });
    const isCopied = copyPromised(text);
    const data = await text;
    if (!data) return false;
    if (await isCopied) this._modal.showSuccess(successMessage || 'Скопировано в буфер обмена');
    else return this.copyToClipboard(data, successMessage, errorMessage);
    return true;
  }
}
