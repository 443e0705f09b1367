/*
 * Puts notices of several kinds on one page: `InlineNotice` in three tones, `GateRow` in its
 * ordinary and calm forms, and `InfoBanner` with and without a link. A header with a scan button
 * stands above them. Two states change what is seen after a press, and the other handlers do
 * nothing. The test ids mark the notices that have something to press.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { ScreenHeader } from "#/ui/kit/ScreenHeader";
import { GateRow } from "#/ui/notices/GateRow";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { QuorvelScanButton } from "#/ui/notices/QuorvelScanButton";
import { Sample, Samples } from "./Sample";

export function Notices() {
  // Set by «Повторить» in the first notice and not cleared again, so after one press that notice
  // stays in its loading state until the page is mounted anew. The error notice below is loading
  // from the start and doesn't depend on this.
  const [loading, setLoading] = useState(false);
  // Turns the link's label from «Как проходит проверка» into «Прочитано», which makes a press on
  // the link visible on the page.
  const [read, setRead] = useState(false);
  return (
    <Samples>
      <View style={styles.header}>
        <ScreenHeader
          title="Настройки"
          onBack={() => {}}
          trailing={<QuorvelScanButton onPress={() => {}} />}
        />
      </View>
      <Sample of="InlineNotice">
        <InlineNotice
          title="Не удалось загрузить задачи"
          body="Проверьте интернет и попробуйте ещё раз."
          actionLabel="Повторить"
          onAction={() => setLoading(true)}
          loading={loading}
          testID="warning"
        />
        <InlineNotice
          tone="error"
          title="Оплата не прошла"
          body="Банк отклонил операцию. Деньги не списаны."
          actionLabel="Повторить"
          onAction={() => {}}
          loading
        />
        <InlineNotice tone="info" title="Исполнитель увидит адрес после отклика" />
      </Sample>
      <Sample of="GateRow">
        <GateRow
          message="СТС: документ отклонён — загрузите исправленный."
          more="ещё 2"
          hint="Перейти к документу"
          onPress={() => {}}
          testID="gate"
        />
        <GateRow
          message="Укажите адрес"
          isCalm
          hint="Перейти к адресу"
          onPress={() => {}}
          testID="next-step"
        />
        <Button label="Отправить" disabled onPress={() => {}} />
      </Sample>
      <Sample of="InfoBanner">
        <InfoBanner text="Точный адрес видит только выбранный исполнитель." />
        <Card>
          <InfoBanner
            text="Мы проверяем документы в течение рабочего дня и сообщим о решении уведомлением."
            linkLabel={read ? "Прочитано" : "Как проходит проверка"}
            onLinkPress={() => setRead(true)}
            testID="banner"
          />
        </Card>
      </Sample>
    </Samples>
  );
}

/**
 * Negative margins pull the header out over the padding that `Samples` puts around its content, so
 * that it spans the width like a real one. The 20 is written out here while that padding comes
 * from `space.screen`, so the two have to be changed together.
 */
const styles = StyleSheet.create({ header: { marginHorizontal: -20, marginTop: -20 } });
