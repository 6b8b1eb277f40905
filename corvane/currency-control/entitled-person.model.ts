import { assertArray } from 'corvane/core/utils/array.utils';
import { isFreePhone } from 'corvane/core/utils/written-phone';
import type { DocumentId } from 'corvane/document/core/document-identity';
import {
  EntitledPersonDto as ContactPersonDto,
  EntitledPersonModel as ContactPersonModel,
} from 'corvane/user/entitled-persons/entitled-person.model';

export interface EntitledPersonDto extends ContactPersonDto {
  client_id?: DocumentId;
}

/** A contact person for the forms of currency control: a Russian phone has no separators. */
export class EntitledPersonModel extends ContactPersonModel {
  Client_id?: DocumentId;

  static prepareData(data?: EntitledPersonDto | EntitledPersonDto[] | null): EntitledPersonModel[] {
    return assertArray<EntitledPersonDto>(data).map((dto) => new EntitledPersonModel(dto));
  }

  override fromDto(data: EntitledPersonDto): void {
    super.fromDto(data);
    this.Client_id = data.client_id;
    // The digits of an extension must not become part of the number.
    if (!isFreePhone(this.Phone ?? '')) this.Phone = this.Phone?.replace(/[^+\d]/g, '') || undefined;
  }
}
