/*
 * Builds the list of actions for a file and reports the chosen one through `OnAction`, without
 * touching the file itself. `FileShareService` creates the modal, calls `initialize`, subscribes
 * to `OnAction` and switches `Loading` on and off around the action. Destroying the component
 * emits `closed`, which ends the service's subscription to a running action.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { IonIcon, IonSpinner } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { downloadOutline, openOutline, shareSocialOutline } from 'ionicons/icons';
import { Subject } from 'rxjs';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';

export type FileAction = 'share' | 'save' | 'open';

/**
 * Each flag takes one action away. Sharing has no flag and is offered in every case.
 */
export interface FileShareModalOptions {
  offSave?: boolean;
  offOpen?: boolean;
}

/** Asks what to do with a file, and shows the progress. */
@Component({
  selector: 'file-share-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonIcon, IonSpinner, TranslatePipe],
  templateUrl: './file-share-modal.component.html',
  styleUrl: './file-share-modal.component.scss',
})
export class FileShareModalComponent extends ModalBaseComponent implements OnDestroy {
  Loading = false;
  readonly OnAction = new Subject<FileAction>();
  /** The user has closed the modal, so the chosen action must not open anything over another page. */
  readonly closed = new Subject<void>();
  actions: { name: FileAction; title: string; icon: string }[] = [];

  constructor() {
    super();
    // Ionicons registers these under their kebab-case names too, so `shareSocialOutline` is found
    // as `share-social-outline`.
    addIcons({ downloadOutline, openOutline, shareSocialOutline });
  }

  override initialize({ offSave, offOpen }: FileShareModalOptions = {}): void {
    // Starts a new array, so a repeated call replaces the earlier actions instead of adding to
    // them.
    this.actions = [{ name: 'share', title: 'Поделиться', icon: 'share-social-outline' }];
    if (!offSave) this.actions.push({ name: 'save', title: 'Сохранить на телефон', icon: 'download-outline' });
    if (!offOpen) this.actions.push({ name: 'open', title: 'Открыть', icon: 'open-outline' });
  }

  ngOnDestroy(): void {
    this.closed.next();
  }
}
