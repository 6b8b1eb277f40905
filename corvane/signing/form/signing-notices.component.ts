/*
 * Shows the warnings and, below them, an error for each refused document, with a button if there
 * is a way out. Both lists come from the parent. A click only emits the WayOut and doesn't call
 * its go(), so that SigningCorporateMobileComponent.leave() can cancel the signing before it opens
 * another page.
 */
import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import type { RefusedPaper, WayOut } from 'corvane/signing/door/signed-paper';

/** Which documents stay unsigned, why, and what the user can do about it. */
@Component({
  selector: 'signing-notices',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NotificationAlertComponent, TranslatePipe],
  template: `
    @for (warning of warnings; track warning) {
      <kw-notification-alert type="warning">{{ warning | translate }}</kw-notification-alert>
    }
    @for (paper of refused; track paper.document) {
      <kw-notification-alert type="error">
        <b>{{ getTitle(paper.document) | translate }} {{ paper.document.DocNumber && '№ ' + paper.document.DocNumber }}</b>
        <p>{{ paper.reason | translate }}</p>
        @if (paper.wayOut; as wayOut) {
          <button type="button" (click)="leave.emit(wayOut)">{{ wayOut.title | translate }}</button>
        }
      </kw-notification-alert>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      margin-bottom: var(--space-4);
    }

    p {
      margin: var(--space-1) 0 0;
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class SigningNoticesComponent implements OnChanges {
  @Input() refused: RefusedPaper[] = [];
  /**
   * Tracked by their text, so they should be distinct; setExamination() removes repeats.
   */
  @Input() warnings: string[] = [];
  @Output() readonly leave = new EventEmitter<WayOut>();

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** Scrolls to the notices: they may come while the user is further down, at the code. */
  ngOnChanges(): void {
    // ngOnChanges() runs before this template is updated, so the scrolling waits for the next
    // frame, when the new notices have their place on the page.
    requestAnimationFrame(() => this._element.nativeElement.scrollIntoView({ block: 'center' }));
  }

  /**
   * An empty Title counts as missing; an unknown kind gives 'Документ', as in describe() of the
   * document list.
   */
  protected getTitle({ DocType, Title }: DocumentBaseModel): string {
    return Title || (getDocumentKind(DocType)?.title ?? 'Документ');
  }
}
