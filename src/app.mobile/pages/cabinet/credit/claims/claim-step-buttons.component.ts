import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isAwaitingOthers } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { StepDocumentsService } from './step-documents.service';

/** The buttons for the document of a step: sign it or, once it is signed, the actions that are left. */
@Component({
  selector: 'claim-step-buttons',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    @let left = signed.value;
    @if (left && isAwaitingOthers(left)) {
      <p>{{ 'Ждёт остальных подписей' | translate }}</p>
    }
    @if (left?.includes('send')) {
      <app-custom-button [loading]="busy" (click)="send.emit()">{{ 'Отправить' | translate }}</app-custom-button>
    } @else if (!left || canSign(left)) {
      <app-custom-button [loading]="busy || signed.isWaiting" (click)="sign.emit()">{{ text | translate }}</app-custom-button>
    }
    @if (left?.includes('delete_sign')) {
      <app-custom-button type="secondary" [disabled]="busy" [loading]="isDeleting" (click)="deleteSignature()">{{
        'Удалить подпись' | translate
      }}</app-custom-button>
    }
  `,
  styles: `
    app-custom-button + app-custom-button,
    p + app-custom-button {
      margin-top: var(--space-2);
    }
  `,
})
export class ClaimStepButtonsComponent implements OnInit {
  @Input({ required: true }) type!: DocumentTypes;
  @Input({ required: true }) id?: DocumentId;
  /** The caption of the button for the first signature. */
  @Input({ required: true }) text!: string;
  @Input() busy = false;
  @Output() readonly sign = new EventEmitter<void>();
  @Output() readonly send = new EventEmitter<void>();

  /** The actions left after a signature, undefined before one. If they can't be read, the user may still try to sign. */
  protected readonly signed = new Reading(() => this._steps.readActions(this.type, this.id));
  protected readonly isAwaitingOthers = isAwaitingOthers;
  protected isDeleting = false;

  constructor(
    private readonly _steps: StepDocumentsService,
    private readonly _actions: ITemplateRouteResolver,
  ) {}

  ngOnInit(): void {
    this.signed.read();
  }

  /** True also for users who may sign, but not send. */
  protected canSign(actions: string[]): boolean {
    return actions.some((action) => action === DocumentActions.sign_and_send || action === DocumentActions.sign_on_client);
  }

  protected deleteSignature(): void {
    this.isDeleting = true;
    const isOver = () => {
      this.isDeleting = false;
      this.signed.refresh();
    };
    // A failure has already been shown.
    this._actions.deleteSignDocument(new DocumentIdentity(DocumentModules.rozuvoz, this.type, this.id)).subscribe({
      error: isOver,
      complete: isOver,
    });
  }
}
