import { ChangeDetectionStrategy, Component, Input, ViewChild } from '@angular/core';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';

/** Shows a request to revoke the document that isn't signed or sent yet. Until then the bank goes on with the document. */
@Component({
  selector: 'awaited-revocation',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [UnlessAwaitedComponent],
  template: `
    @if (document?.Actions?.includes('request_cancel')) {
      <unless-awaited apart [types]="types" [about]="{ of: document!.Id }" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    /* The element stands between two cards and is usually empty, so the cards keep their distance. */
    :host ::ng-deep app-container-with-shadow,
    ::ng-deep awaited-revocation + app-container-with-shadow {
      margin-top: var(--space-3);
    }
  `,
})
export class AwaitedRevocationComponent {
  @Input({ required: true }) document?: Pick<DocumentBaseModel, 'Actions' | 'Id'> | null;

  protected readonly types = [DocumentTypes.request_cancel];
  @ViewChild(UnlessAwaitedComponent) private readonly _offer?: UnlessAwaitedComponent;

  /** The action that the page must not offer, as there is already a request. */
  get needless(): string | undefined {
    return this._offer?.isOffered === false ? DocumentActions.request_cancel : undefined;
  }
}
