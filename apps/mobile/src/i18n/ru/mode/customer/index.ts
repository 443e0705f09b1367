import { accepted } from "./accepted";
import { cancel_reason } from "./cancel_reason";
import { chat } from "./chat";
import { create } from "./create";
import { dispute_open } from "./dispute_open";
import { dispute_view } from "./dispute_view";
import { documents } from "./documents";
import { done } from "./done";
import { payments } from "./payments";
import { profile } from "./profile";
import { profile_status } from "./profile_status";
import { status } from "./status";
import { waiting } from "./waiting";

export const customer = {
  home_title: "Ищу помощника",
  to_tasks: "Задачи",
  status_awaiting_payment: "Ждёт оплаты",
  empty_active_title: "Пока нет активных задач",
  empty_active_body: "Опишите, что нужно сделать — помощники поблизости увидят задачу и откликнутся.",
  empty_active_cta: "Создать задачу",
  empty_performers_zone: "Проверенных исполнителей в {{zone}} — {{count}}+",
  empty_performers_noZone: "Проверенных исполнителей — {{count}}+",
  empty_history_title: "История пуста",
  empty_history_body: "Здесь появятся завершённые и отменённые задачи.",
  load_error: "Не удалось загрузить задачи",
  fab_label: "Создать задачу",
  countdown_elapsed: "В работе — {{label}}",
  profile,
  profile_status,
  payments,
  tabs: {
    active: "Активные",
    history: "История",
  },
  summary: {
    brief_photo_label: "Фото задачи",
    hourly_rate_breakdown: "{{rate}} ₽/час × {{hours}} — цена задачи фиксированная",
  },
  create,
  map_addr: {
    title: "Точка на карте",
    search_label: "Поиск места или адреса",
    search_placeholder: "Населённый пункт, улица или дом",
    search_clear: "Очистить поиск",
    resolving: "Определяем адрес…",
    unresolved: "Адреса здесь нет — это нормально. Задача привяжется к самой точке.",
    confirm: "Использовать этот адрес",
    confirm_point: "Использовать эту точку",
  },
  card_add: {
    title: "Добавить карту",
    info: "Откроется страница 3DS-подтверждения банка.",
    start: "Начать",
    failed_generic: "Карта не добавлена",
    failed_rejected: "Банк отклонил карту",
    failed_expired: "Время ожидания истекло",
  },
  payment_webview: {
    title: "3DS-подтверждение",
    loading: "Загружаем страницу банка…",
    load_failed: "Не удалось загрузить страницу банка",
    cancel_confirm_title: "Отменить оплату?",
    cancel_confirm_body: "Если только что подтвердили оплату на стороне банка — подождите ещё несколько секунд, окно закроется автоматически.",
    cancel_confirm_keep: "Подождать",
    cancel_confirm_close: "Закрыть",
  },
  chat,
  cards: {
    title: "Мои карты",
    default_badge: "По умолчанию",
    delete: "Удалить",
    set_default: "Сделать основной",
    add: "Добавить карту",
    empty: "Сохранённых карт нет",
    empty_pay_flow: "Карта сохранится сама, когда вы оплатите задачу и отметите «запомнить карту» на странице оплаты. Тогда в следующий раз реквизиты вводить не придётся.",
    empty_add_hint: "Привяжите карту, чтобы не вводить реквизиты при каждой задаче.",
    delete_confirm_title: "Удалить карту?",
    delete_confirm_body: "Карта будет отвязана. Активные задачи продолжат списываться с этой карты.",
  },
  waiting,
  accepted,
  cancel_reason,
  in_progress: {
    title: "Исполнитель на месте",
    subtitle: "Работа идёт. Дождитесь завершения для подтверждения.",
    chat_btn: "Чат с исполнителем",
    complaint_btn: "Пожаловаться на исполнителя",
    stuck_title: "Задача идёт дольше ожидаемого",
    stuck_body: "Исполнитель ещё не завершил работу. Если что-то не так — напишите в поддержку или пожалуйтесь на исполнителя ниже.",
    abort_btn: "Открыть спор",
    abort_hint: "Поддержка не ответила на вашу жалобу. Вы можете остановить задачу сами — через спор.",
    abort_waiting: "Поддержка разбирается с жалобой. Если ответа не будет, остановить задачу можно будет в {{time}}.",
    abort_confirm_title: "Открыть спор по задаче?",
    abort_confirm_body: "Задача остановится, и её разберёт модератор. Деньги останутся заморожены до решения — мгновенного возврата не будет. У исполнителя есть сутки, чтобы ответить.",
    abort_confirm_ok: "Открыть спор",
  },
  review: {
    title: "Подтверждение работы",
    subtitle_completed: "Исполнитель прислал результат. Подтвердите или откройте спор.",
    auto_confirm_label: "Авто-подтверждение через {{hours}} ч",
    confirm_btn: "Подтвердить выполнение",
    dispute_btn: "Открыть спор",
    no_photos: "Фото результата не прикреплены.",
  },
  rate: {
    title: "Оцените исполнителя",
    subtitle: "Это поможет другим заказчикам.",
    comment_placeholder: "Опционально: что понравилось",
    submit: "Отправить",
  },
  done,
  dispute_open,
  dispute_view,
  status,
  documents,
  history_filter: {
    outcome_all: "Все",
    outcome_completed: "Выполнены",
    outcome_cancelled: "Отменены",
    outcome_refunded: "Возвраты",
    outcome_disputed: "Споры",
  },
};
