/*
 * Shows a paged list over a made-up source whose answer is chosen with chips. The chosen answer
 * goes into the query key, so each one has its own cached pages, and `read` then gives rows,
 * nothing, an error or silence. `PagedList` gets the query together with the flattened pages, and
 * the header counts how often the source was asked.
 */
import { QueryClientProvider, useInfiniteQuery } from "@tanstack/react-query";
import { useState } from "react";
import { View } from "react-native";
import { queryClient } from "../../apps/mobile/src/api/queryClient";
import { Button } from "../../apps/mobile/src/ui/kit/Button";
import { Card } from "../../apps/mobile/src/ui/kit/Card";
import { FilterChips } from "../../apps/mobile/src/ui/kit/FilterChips";
import { PagedList } from "../../apps/mobile/src/ui/kit/PagedList";
import { ScreenHeader } from "../../apps/mobile/src/ui/kit/ScreenHeader";
import { Text } from "../../apps/mobile/src/ui/kit/Text";
import { space } from "../../apps/mobile/src/ui/metrics";
import { LoadFailed } from "../../apps/mobile/src/ui/notices/LoadFailed";
import { NoticeState } from "../../apps/mobile/src/ui/notices/NoticeState";

/**
 * The order here is the order of the chips, and `Answer` is derived from it, so a new answer also
 * needs a label in `names`.
 */
const answers = ["rows", "nothing", "failure", "silence"] as const;
type Answer = (typeof answers)[number];
const names = { rows: "Строки", nothing: "Пусто", failure: "Ошибка", silence: "Загрузка" };

/** The first page comes as chosen; the third one never comes. */
async function read(answer: Answer, page: number): Promise<string[]> {
  // A promise that never settles keeps the query pending, which holds the loading state on the
  // screen.
  if (answer === "silence") return new Promise(() => {});
  // Pages are counted from 0, so 2 is the third. With "rows" two pages of 9 come first, and the
  // failure then meets a list that already has 18 items.
  if (answer === "failure" || page === 2) throw new Error("Нет сети");
  // Page 0 gives "0.1" to "0.9" and page 1 gives "1.1" to "1.9". The texts must stay unique,
  // because `keyOf` uses the item itself as its key.
  return answer === "nothing" ? [] : Array.from({ length: 9 }, (_, at) => `${page}.${at + 1}`);
}

export const Lists = () => (
  <QueryClientProvider client={queryClient}>
    <Tasks />
  </QueryClientProvider>
);

function Tasks() {
  const [answer, setAnswer] = useState<Answer>("rows");
  const [requests, setRequests] = useState(0);
  const tasks = useInfiniteQuery({
    queryKey: ["tasks", answer],
    queryFn: ({ pageParam }) => {
      // Counts calls of the query function, so repeated attempts count too, and the number isn't
      // reset when another answer is chosen. The updater form keeps calls that come before the
      // next render from overwriting each other.
      setRequests((before) => before + 1);
      return read(answer, pageParam);
    },
    initialPageParam: 0,
    // The number of pages loaded so far is the index of the next: after page 0 it is 1, after page
    // 1 it is 2. An empty page gives null, which ends the list.
    getNextPageParam: (page, pages) => (page.length > 0 ? pages.length : null),
  });
  return (
    <>
      <ScreenHeader title={`Запросов: ${requests}`} />
      <View style={{ paddingTop: space.block }}>
        <FilterChips
          options={answers.map((key) => ({ key, label: names[key] }))}
          value={answer}
          onChange={setAnswer}
          testPrefix="answer"
          edgePadding={space.screen}
        />
      </View>
      <PagedList
        query={tasks}
        items={tasks.data?.pages.flat() ?? []}
        keyOf={(item) => item}
        renderItem={(item) => (
          <Card>
            <Text variant="cardTitle">{`Задача ${item}`}</Text>
          </Card>
        )}
        empty={<NoticeState icon="clipboard-list" title="Пока нет задач" body="Создайте первую." />}
        failed={<LoadFailed onRetry={() => void tasks.refetch()} />}
        bar={<Button label="Создать задачу" onPress={() => {}} />}
        testID="list"
      />
    </>
  );
}
