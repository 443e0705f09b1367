/**
 * Texts for uploading the performer's documents. Keys that begin with `kind_` name the document,
 * and the others label its fields or report a failure.
 */
export const documents = {
  kind_driver_license: "Водительское удостоверение",
  kind_vehicle_registration: "СТС на машину",
  kind_vehicle_photo: "Фото машины",
  kind_osago: "Полис ОСАГО",
  kind_kmu_operator_cert: "Удостоверение оператора КМУ",
  upload_error: "Не удалось загрузить фото. Попробуйте ещё раз",
  valid_until_label: "Действует до",
  plate_label: "Госномер машины",
};
