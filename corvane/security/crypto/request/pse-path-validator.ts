/*
 * Validates a container path by the kind chosen in a second control. An empty path or a missing
 * kind passes, so a required field needs its own validator. Otherwise getMessage picks the rule,
 * and a non-empty message becomes the psePathFormat error.
 */
import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

import { PseType } from './pse.model';

const maxFilePath = 260;
/**
 * Needs four hex digits after either slash, while one is enough for eToken below.
 */
const iKeyPath = /ikey:[\\/][\da-f]{4}/i;
const eTokenPath = /etoken:[\\/][\da-f]/i;

/** Checks the path of a key container. The rules depend on the kind in another control, so a change there repeats the check. */
export function psePathValidator(pseTypeControl: AbstractControl): ValidatorFn {
  let isListening = false;
  return (control) => {
    // The control is first known when the validator runs. Without the flag, each run would add
    // another subscription, and every change of kind would repeat the check many times.
    if (!isListening) {
      isListening = true;
      pseTypeControl.valueChanges.subscribe(() => control.updateValueAndValidity());
    }
    const kind = pseTypeControl.value as { Value: unknown } | null;
    const path = String(control.value ?? '');
    return kind && path ? toErrors(getMessage(kind.Value, path)) : null;
  };
}

function getMessage(kind: unknown, path: string): string {
  switch (kind) {
    case PseType.File:
      return path.length > maxFilePath ? 'Длина пути в файловой системе NTFS не может превышать 260 символов' : '';
    case PseType.IKey:
      return iKeyPath.test(path) ? '' : 'Некорректный формат пути контейнера PSE. Пример пути ikey:\\0014';
    case PseType.EToken:
      return eTokenPath.test(path) ? '' : 'Некорректный формат пути контейнера PSE. Пример пути etoken:\\012ad812af';
    default:
      return 'Неизвестный тип PSE контейнера';
  }
}

function toErrors(message: string): ValidationErrors | null {
  return message ? { psePathFormat: { message } } : null;
}
