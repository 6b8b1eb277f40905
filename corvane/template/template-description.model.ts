import { isSet } from 'corvane/core/utils/flag.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';

export interface TemplateDescriptionDto {
  /** The id of the template whose description changes; a new template has none. */
  id?: DocumentId;
  /** The client's own id of a new template, by which the bank makes it only once when the save is repeated. */
  clientUuid?: string;
  name?: string;
  description?: string;
  favourites?: boolean | string;
  sharedAccess?: boolean | string;
  imageUri?: string;
  hoverImageUri?: string;
  fallbackUrl?: string;
}

/** The name of a template, and who sees it. */
export class TemplateDescriptionModel {
  Id?: DocumentId;
  ClientUuid?: string;
  Name = '';
  Description = '';
  Favourites = false;
  /** The company's other users see the template, too. */
  SharedAccess = false;
  ImageUri = '';
  HoverImageUri = '';
  FallbackUrl = '';

  static fromDto(dto: TemplateDescriptionDto = {}): TemplateDescriptionModel {
    const description = new TemplateDescriptionModel();
    description.Id = dto.id;
    description.Name = dto.name ?? '';
    description.Description = dto.description ?? '';
    description.Favourites = isSet(dto.favourites);
    description.SharedAccess = isSet(dto.sharedAccess);
    description.ImageUri = dto.imageUri ?? '';
    description.HoverImageUri = dto.hoverImageUri ?? '';
    description.FallbackUrl = dto.fallbackUrl ?? '';
    return description;
  }

  toDto(): TemplateDescriptionDto {
    return {
      id: this.Id,
      clientUuid: this.ClientUuid,
      name: this.Name,
      description: this.Description,
      favourites: this.Favourites,
      sharedAccess: this.SharedAccess,
    };
  }
}
