/*
 * Shows the same file sharing modal three times and brings each copy into its own state through
 * its instance: initialised with defaults, initialised with offOpen, and loading.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, QueryList, ViewChildren } from '@angular/core';

import { FileShareModalComponent } from 'corvane/mobile/file-share/file-share-modal.component';
import { DevStateComponent } from '../dev-state.component';

@Component({
  selector: 'file-share-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, FileShareModalComponent],
  template: `
    <dev-state name="Файл на телефоне"><file-share-modal /></dev-state>
    <dev-state name="Несколько файлов"><file-share-modal /></dev-state>
    <dev-state name="Файл загружается"><file-share-modal /></dev-state>
  `,
})
export class FileShareShowcaseComponent implements AfterViewInit {
  @ViewChildren(FileShareModalComponent) private readonly _modals!: QueryList<FileShareModalComponent>;

  ngAfterViewInit(): void {
    // The instances come in template order, so moving a block in the template also changes which
    // state it gets.
    const [one, several, loading] = this._modals;
    // Waits until the current change detection pass is over. Changing state that the modals'
    // templates have already been checked against would raise Angular's
    // ExpressionChangedAfterItHasBeenChecked error in development mode.
    setTimeout(() => {
      one.initialize();
      several.initialize({ offOpen: true });
      loading.Loading = true;
    });
  }
}
