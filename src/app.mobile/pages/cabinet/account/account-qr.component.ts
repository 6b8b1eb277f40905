/*
 * Turns an account number into a QR picture and hands that picture on as a PNG file. Setting the
 * number starts a read of the transfer details, the answer is drawn into image, and the template
 * shows nothing while image is empty. Both buttons end in one hand-over method, which downloads
 * the file in a browser, or writes it to the cache of a hybrid app and then shares or saves it.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subscription, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { fileSaveBlob } from 'corvane/core/utils/file.utils';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { FileEntry } from 'corvane/mobile/file-share/native/file-entry';
import { FileSystemService } from 'corvane/mobile/file-share/native/file-system.service';
import { drawQr } from 'corvane/products/accounts/draw-qr';
import { getQrRequisites, TransferDetailDto } from 'corvane/products/accounts/qr-requisites';
import { ProductService } from 'corvane/products/core/product.service';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';

/** The requisites of an account as a code that other banks' apps read. */
@Component({
  selector: 'account-qr',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, ExpandableBlockComponent, TranslatePipe],
  template: `
    @if (image) {
      <app-expandable-block title="QR-код счета">
        <img [src]="image" [alt]="'QR-код счета' | translate" />
        <div class="buttons">
          <app-custom-button (click)="shareQR(image)">
            {{ 'Поделиться' | translate }}<br />{{ 'QR-кодом с реквизитами' | translate }}
          </app-custom-button>
          <app-custom-button type="secondary" (click)="downloadQR(image)">{{ 'Скачать QR-код' | translate }}</app-custom-button>
        </div>
      </app-expandable-block>
    }
  `,
  styles: `
    img {
      display: block;
      width: min(240px, 100%);
      margin: var(--space-3) auto;
      image-rendering: pixelated;
    }

    .buttons {
      display: grid;
      gap: var(--space-3);
    }
  `,
})
export class AccountQrComponent implements OnDestroy {
  image = '';

  private _fileName = '';
  private _reading?: Subscription;

  constructor(
    private readonly _products: ProductService,
    private readonly _files: FileSystemService,
    private readonly _fileShare: FileShareService,
    private readonly _platform: Platform,
    private readonly _modals: IModalService,
  ) {}

  /** Without an answer from the bank the code isn't shown. */
  @Input({ required: true }) set accountNumber(accountNumber: string) {
    this._fileName = `QR ${accountNumber}.png`;
    // Dropping the earlier read keeps a late answer for the previous number from replacing the
    // picture of the new one.
    this._reading?.unsubscribe();
    this._reading = this._products.getTransferDetail<TransferDetailDto>(accountNumber).subscribe({
      // An empty answer and an error both end in an empty string, which hides the buttons too, so
      // the template passes only a non-empty image to shareQR and downloadQR.
      next: (details) => (this.image = details ? this.getQR(details) : ''),
      error: () => (this.image = ''),
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  getQR(details: TransferDetailDto): string {
    return drawQr(getQrRequisites(details));
  }

  shareQR(image: string): void {
    this._handOver(image, (file) => this._fileShare.shareFile(file), 'Не удалось');
  }

  downloadQR(image: string): void {
    this._handOver(image, (file) => this._fileShare.saveFile(file), 'Не удалось сохранить QR-код', 'QR-код сохранён');
  }

  /** A browser has no share sheet for files: it downloads them. */
  private _handOver(image: string, act: (file: FileEntry) => Observable<unknown>, failureText: string, successText?: string): void {
    // Keeps only the base64 part of the data URL: "data:image/png;base64,iVBO" becomes "iVBO".
    // Without a comma indexOf gives -1, the slice starts at 0 and the whole string stays.
    const content = image.slice(image.indexOf(',') + 1);
    if (!this._platform.is('hybrid')) {
      // atob gives one character per byte, so the character codes are the bytes of the picture. A
      // Blob made from the string itself would be encoded as UTF-8, which changes each byte above
      // 127.
      const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
      return fileSaveBlob(new Blob([bytes], { type: 'image/png' }), this._fileName);
    }
    // Sharing and saving need the file entry that the write emits, so they start only after it. A
    // failure of either step reaches the same error handler.
    this._files
      .writeCacheFile(this._fileName, content)
      .pipe(switchMap(act))
      .subscribe({
        // shareQR passes no success text, so only saving is confirmed with a message.
        next: () => successText && this._modals.showSuccess(successText),
        error: () => this._modals.showError(failureText),
      });
  }
}
