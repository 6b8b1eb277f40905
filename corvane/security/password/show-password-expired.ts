import { Type } from '@angular/core';
import { firstValueFrom, merge, Subject, take } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import type { PasswordExpiredComponent } from './password-expired.component';

const layout = 'modal-layout_full modal_size-s';

interface Options {
  /** Replaces the usual form. */
  component?: Type<PasswordExpiredComponent>;
  /** Called when the user has set a new password. */
  changed?: () => void;
  /** The form opens above other modals, as nothing can go on without a new password. */
  opensSession?: boolean;
}

/** Asks for a new password in a modal. `completion` completes when the modal closes, and fails when the form can't be loaded. */
export async function showPasswordExpired(modals: IModalService, completion: Subject<void>, options: Options = {}): Promise<void> {
  try {
    const component = options.component ?? (await loadPart(() => import('./password-expired.component'))).PasswordExpiredComponent;
    const container = modals.showModal(component, { useV2: true, opensSession: options.opensSession });
    const { instance } = container.InnerComponent;
    instance.success.pipe(take(1)).subscribe(options.changed);
    merge(instance.success, instance.cancel, container.onClose)
      .pipe(take(1))
      .subscribe(() => {
        container.close();
        completion.complete();
      });
    void container.open(layout);
    await firstValueFrom(instance.initialize()).catch((failure) => {
      container.close();
      throw failure;
    });
  } catch (failure) {
    completion.error(failure);
  }
}
