import { accepted } from "./accepted";
import { become_ip_npd } from "./become_ip_npd";
import { become_self_employed } from "./become_self_employed";
import { cancel_reason } from "./cancel_reason";
import { cancellations } from "./cancellations";
import { complete } from "./complete";
import { dispute_respond } from "./dispute_respond";
import { done } from "./done";
import { feed } from "./feed";
import { identity } from "./identity";
import { in_progress } from "./in_progress";
import { limits } from "./limits";
import { lknpd_bind } from "./lknpd_bind";
import { payout_detail } from "./payout_detail";
import { payout_requisites } from "./payout_requisites";
import { pro_declare } from "./pro_declare";
import { pro_status } from "./pro_status";
import { profile } from "./profile";
import { profile_status } from "./profile_status";
import { self_employed } from "./self_employed";
import { shifts } from "./shifts";
import { task_detail } from "./task_detail";
import { wallet } from "./wallet";

export const performer = {
  tabs: {
    feed: "Задачи",
    shifts: "Мои задачи",
    wallet: "Выплаты",
    events: "События",
    profile: "Профиль",
  },
  shifts,
  cancellations,
  done,
  feed,
  task_detail,
  accepted,
  in_progress,
  cancel_reason,
  complete,
  wallet,
  payout_status: {
    title: "Мой статус выплат",
    load_error: "Не удалось загрузить статус.",
  },
  payout_detail,
  profile,
  profile_status,
  homeLocation: {
    title: "Домашний адрес",
    hint: "Точка на карте — ориентир для подбора задач рядом. Точный адрес не сохраняется.",
    confirm: "Сохранить",
    save_failed: "Не удалось сохранить. Попробуйте ещё раз.",
  },
  categories: {
    title: "Мои категории",
    back: "Назад",
    subtitle: "Выберите категории, в которых хотите работать, — о новых задачах в них придёт уведомление. Для некоторых категорий нужен допуск: подайте заявку, мы проверим её и сообщим о решении.",
    save: "Сохранить",
    saving: "Сохраняем…",
    load_failed: "Не удалось загрузить категории.",
    pro_status_none: "Подать заявку",
    pro_status_trial: "Trial-режим: {{passed}}/2 задач",
    pro_identity_required: "Сначала подтвердите личность",
  },
  pro_declare,
  pro_status,
  identity,
  self_employed,
  lknpd_bind,
  become_ip_npd,
  become_self_employed,
  payout_requisites,
  dispute_respond,
  ip_status: {
    title: "Статус ИП",
    status_unknown: "Ещё не проверяли",
    status_active: "Действующий ИП",
    status_name_mismatch: "ИП найден, но ФИО не совпало с вашим профилем",
    status_terminated: "Деятельность прекращена",
    status_not_found: "Записи об ИП нет",
    inn: "ИНН",
    ogrnip: "ОГРНИП",
    registered_at: "Зарегистрирован",
    check_cta: "Проверить в реестре",
    footnote: "Статус в реестре мы перепроверяем раз в квартал. Если ИП закроется, задачи по перевозкам станут недоступны — мы предупредим.",
  },
  documents: {
    kind_driver_license: "Водительское удостоверение",
    kind_vehicle_registration: "СТС на машину",
    kind_vehicle_photo: "Фото машины",
    kind_osago: "Полис ОСАГО",
    kind_kmu_operator_cert: "Удостоверение оператора КМУ",
    upload_error: "Не удалось загрузить фото. Попробуйте ещё раз",
    valid_until_label: "Действует до",
    plate_label: "Госномер машины",
  },
  limits,
};
