export const auth = {
  phone: {
    title: "Войти по номеру",
    subtitle: "Отправим СМС с кодом",
    placeholder: "+7 (XXX) XXX-XX-XX",
    agreement_prefix: "Нажимая «Получить код», вы соглашаетесь с ",
    agreement_terms: "условиями использования",
    agreement_and: " и ",
    agreement_privacy: "политикой обработки ПДн",
    submit: "Получить код",
  },
  otp: {
    title: "Введите код из СМС",
    subtitle_prefix: "Отправили на ",
    resend: "Отправить ещё раз",
    resend_in: "Повторно через {{seconds}} с",
    invalid: "Код неверный или истёк",
  },
  name: {
    title: "Как вас зовут?",
    submit: "Продолжить",
  },
};
