/*
 * Shows the reason for a block as a title, a kind and an additional text. Data from initialize or
 * fillModel are merged into one Model, which the template reads. The title and the kind are
 * translated, while the additional text appears as it was given. An empty kind or additional text
 * gets no paragraph.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

export interface BlockInfo {
  blockTitle: string;
  blockTypeCaption: string;
  blockAddInfo: string;
}

/** A modal that tells why a product is blocked. */
@Component({
  selector: 'block-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, TranslatePipe],
  template: `
    <h2>{{ Model.blockTitle | translate }}</h2>
    @if (Model.blockTypeCaption) {
      <p class="kind">{{ Model.blockTypeCaption | translate }}</p>
    }
    @if (Model.blockAddInfo) {
      <p>{{ Model.blockAddInfo }}</p>
    }
    <kw-ui-button (onClick)="handleCanclePress()">{{ 'Понятно' | translate }}</kw-ui-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-2) var(--page-padding) var(--space-6);
    }

    .kind {
      font: var(--font-body-strong);
    }

    kw-ui-button {
      margin-top: var(--space-3);
    }
  `,
})
export class BlockInfoMobileComponent extends ModalBaseComponent {
  Model: BlockInfo = { blockTitle: '', blockTypeCaption: '', blockAddInfo: '' };

  /**
   * The first data go through the same merge as later ones, so fields they lack keep the empty
   * defaults.
   */
  override initialize(data?: Partial<BlockInfo> | null): void {
    this.fillModel(data);
  }

  /** Empty fields of the data don't overwrite the present ones. */
  fillModel(data?: Partial<BlockInfo> | null): void {
    if (!data) return;
    // The operator || treats "" like undefined, so a later call can replace a text but can't clear
    // it.
    this.Model.blockTitle = data.blockTitle || this.Model.blockTitle;
    this.Model.blockTypeCaption = data.blockTypeCaption || this.Model.blockTypeCaption;
    this.Model.blockAddInfo = data.blockAddInfo || this.Model.blockAddInfo;
  }

  handleCanclePress(): void {
    // The button yields no result, hence undefined.
    this.cancel.next(undefined);
  }
}
