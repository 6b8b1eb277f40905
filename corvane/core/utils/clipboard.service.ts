import { Injectable } from '@angular/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { copyToClipboard } from './clipboard.utils';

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
   * Copies some time after the user's tap, as when they first had to sign. Web views may refuse that: then the user is told and can tap
   * again.
   */
  async copyLater(data: string, successMessage?: string, errorMessage?: string): Promise<boolean> {
    try {
      await navigator.clipboard.writeText(data);
    } catch {
      return this.copyToClipboard(data, successMessage, errorMessage);
    }
    this._modal.showSuccess(successMessage || 'Скопировано в буфер обмена');
    return true;
  }
}
