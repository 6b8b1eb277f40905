import { tryParseJson } from 'corvane/core/utils/string.utils';
import { KwMaskOptions } from 'corvane/form-controls/view-models/form-control.options';
import { LkId } from './lk-types';

export interface LkFieldValidatorDto {
  Id?: LkId;
  name?: string;
  message?: string;
}

export class LkFieldValidatorModel {
  Id?: LkId;
  Name?: string;
  Message?: string;
  /** For the validator "kwMask" the server sends a mask instead of a message. */
  MaskOption?: KwMaskOptions;

  constructor({ Id, message, name }: LkFieldValidatorDto) {
    this.Id = Id;
    this.Name = name;
    this.Message = message;
    if (name === 'kwMask') this.MaskOption = tryParseJson<KwMaskOptions>(message);
  }
}
