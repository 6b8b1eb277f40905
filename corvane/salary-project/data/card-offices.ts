/** The service by which the directory of offices knows those that hand out cards. */
export const cardOffices = 'Корпоративные карты';
