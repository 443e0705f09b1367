import { loadNextPage, type Pages } from "#/api/request/loadNextPage";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import type { Reading } from "#/ui/loaded/reading";

type Props = { list: Pages & Reading; label: string; testID: string };

/** Loads a list's next page, and shows a failure above the button. */
export const MoreButton = ({ list, label, testID }: Props) => (
  <>
    {list.isFetchNextPageError && (
      <Text variant="secondary" color="danger" role="alert">
        {apiErrorMessage(list.error)}
      </Text>
    )}
    <Button
      label={label}
      variant="secondary"
      loading={list.isFetchingNextPage}
      onPress={() => void loadNextPage(list)}
      testID={testID}
    />
  </>
);
