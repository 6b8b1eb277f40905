import { Subject } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';

/** The view in an open modal, which the test controls. */
export interface FakeView {
  readonly submit: Subject<unknown>;
  readonly cancel: Subject<unknown>;
  readonly refresh: Subject<unknown>;
  readonly close: Subject<unknown>;
  /** The data with which the view was initialised. */
  data?: unknown;
  initialize(data: unknown): void;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the signing screen's view model
  Model?: any;
}

/** A modal service for tests: it shows nothing and records what would be shown. */
export class FakeModals {
  readonly shown: FakeView[] = [];
  readonly errors: unknown[] = [];
  readonly successes: string[] = [];
  isOpen = false;
  IsPinOpen = false;
  private _onClose = new Subject<void>();

  get view(): FakeView {
    return this.shown[this.shown.length - 1];
  }

  get asService(): IModalService {
    return this as unknown as IModalService;
  }

  showModal(): unknown {
    const onClose = new Subject<void>();
    this._onClose = onClose;
    const view: FakeView = {
      submit: new Subject(),
      cancel: new Subject(),
      refresh: new Subject(),
      close: new Subject(),
      initialize: (data) => (view.data = data),
    };
    this.shown.push(view);
    view.cancel.subscribe(() => (this.isOpen = false));
    return {
      Visible: this.isOpen,
      InnerComponent: { instance: view, destroy: () => this.shown.splice(this.shown.indexOf(view), 1) },
      onClose,
      open: async () => void (this.isOpen = true),
      close: () => (this.isOpen = false),
    };
  }

  closeByUser(): void {
    this.isOpen = false;
    this._onClose.next();
  }

  async closeAll(): Promise<void> {
    this.isOpen = false;
  }

  showError(error: unknown): void {
    this.errors.push(error);
  }

  showWarning(text: string): void {
    this.errors.push(text);
  }

  showSuccess(text: string): void {
    this.successes.push(text);
  }
}
